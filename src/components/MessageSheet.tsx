import type { RefObject } from 'react'
import { StyleSheet, View } from 'react-native'
import { CustomText } from './CustomText'
import { FormButton } from './FormButton'
import { Sheet, type SheetHandle } from './Sheet'
import { semanticSpacing } from '../theme/semanticSpacing'
import { theme } from '../theme/theme'

type Props = { ref: RefObject<SheetHandle | null>; title: string; message: string; buttonText?: string }

/** A sheet that explains one thing, with a button that closes it. */
export function MessageSheet({ ref, title, message, buttonText = 'Got it' }: Props) {
  return (
    <Sheet ref={ref} label={title}>
      <View style={styles.content}>
        <CustomText role="heading" style={styles.title}>
          {title}
        </CustomText>
        <CustomText style={styles.message}>{message}</CustomText>
        <FormButton isPrimary title={buttonText} onPress={() => ref.current?.close()} />
      </View>
    </Sheet>
  )
}

const { SPACER_3, SPACER_5 } = semanticSpacing

const styles = StyleSheet.create({
  content: { padding: SPACER_5, paddingTop: SPACER_3, gap: SPACER_3 },
  title: { ...theme.textStyles.HEADING_MD, color: theme.colors.TEXT_PRIMARY },
  message: { ...theme.textStyles.BODY_LG, color: theme.DARK_GREY, marginBottom: SPACER_3 },
})
