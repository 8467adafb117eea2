import { useEffect, useRef, useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { FormButton } from '../../../components/buttons/FormButton'
import { Sheet, type SheetHandle } from '../../../components/sheets/Sheet'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'
import type { Prose } from '../../DataDividends/shared/prose'
import { ProseText } from '../../DataDividends/shared/ProseText'

export type Question = {
  title: string
  message: Prose
  /** The buttons, from the top. Each closes the sheet. */
  answers: { title: string; isPrimary?: boolean; confirms?: boolean }[]
}

/** A sheet that asks before a switch moves. Render `sheet` in the page, and open it with `confirm`. */
export function useConfirmation() {
  const ref = useRef<SheetHandle>(null)
  const [asked, setAsked] = useState<Question & { onConfirmed: () => void }>()
  useEffect(() => {
    if (asked) ref.current?.open()
  }, [asked])

  const confirm = (question: Question, onConfirmed: () => void) => setAsked({ ...question, onConfirmed })

  const sheet = asked && (
    <Sheet ref={ref} label={asked.title}>
      <View style={styles.content}>
        <ProseText prose={asked.message} style={styles.message} />
        {asked.answers.map(({ title, isPrimary, confirms }) => (
          <FormButton
            key={title}
            title={title}
            isPrimary={isPrimary}
            onPress={() => {
              ref.current?.close()
              if (confirms) asked.onConfirmed()
            }}
          />
        ))}
      </View>
    </Sheet>
  )
  return { confirm, sheet }
}

const { SPACER_1, SPACER_5 } = semanticSpacing

const styles = StyleSheet.create({
  content: { padding: SPACER_5, paddingTop: 0, gap: SPACER_1 },
  message: { ...theme.textStyles.BODY_LG, marginBottom: SPACER_5 },
})
