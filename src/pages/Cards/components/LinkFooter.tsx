import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { FormButton } from '../../../components/buttons/FormButton'
import { LoadView } from '../../../components/feedback/LoadView'
import { EncryptionNote } from '../../../components/text/EncryptionNote'
import type { Load } from '../../../hooks/useLoad'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'

type Props = {
  /** The line about encryption, above the button. */
  note?: string
  title?: string
  /** Of Plaid's token, which the button needs. */
  load: Load
  isSaving?: boolean
  onPress: () => void
  /** Below the button. */
  children?: ReactNode
}

export function LinkFooter({ note, title = 'Link Cards & Purchases', load, isSaving, onPress, children }: Props) {
  return (
    <>
      {!!note && <EncryptionNote text={note} />}
      <View style={styles.buttons}>
        <LoadView load={load} what="card linking" placeholder={null} style={styles.status}>
          <FormButton isPrimary icon="lock-closed" title={title} loading={isSaving} onPress={onPress} />
        </LoadView>
        {children}
      </View>
    </>
  )
}

const styles = StyleSheet.create({
  status: { minHeight: theme.PRIMARY_BUTTON_HEIGHT },
  buttons: { minHeight: theme.PRIMARY_BUTTON_HEIGHT, gap: semanticSpacing.SPACER_1 },
})
