import type { ReactNode } from 'react'
import { StyleSheet, View } from 'react-native'
import { FormButton } from '../../../components/buttons/FormButton'
import { LoadView } from '../../../components/feedback/LoadView'
import { Icon } from '../../../components/icons/Icon'
import { CustomText } from '../../../components/text/CustomText'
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
      {!!note && (
        <View style={styles.note}>
          <Icon name="shield-checkmark-outline" size={16} color={theme.colors.ICON_SECONDARY} />
          <CustomText style={styles.noteText}>{note}</CustomText>
        </View>
      )}
      <View style={styles.buttons}>
        <LoadView load={load} what="card linking" placeholder={null} style={styles.status}>
          <FormButton isPrimary icon="lock-closed" title={title} loading={isSaving} onPress={onPress} />
        </LoadView>
        {children}
      </View>
    </>
  )
}

const { SPACER_1, SPACER_2 } = semanticSpacing

const styles = StyleSheet.create({
  note: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: 6, marginBottom: SPACER_2 },
  noteText: { ...theme.textStyles.BODY_SM, color: theme.colors.TEXT_SECONDARY },
  status: { minHeight: theme.PRIMARY_BUTTON_HEIGHT },
  buttons: { minHeight: theme.PRIMARY_BUTTON_HEIGHT, gap: SPACER_1 },
})
