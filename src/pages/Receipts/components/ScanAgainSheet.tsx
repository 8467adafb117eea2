import type { Ref } from 'react'
import { StyleSheet, View } from 'react-native'
import { FormButton } from '../../../components/buttons/FormButton'
import { Sheet, type SheetHandle } from '../../../components/sheets/Sheet'
import { CustomText } from '../../../components/text/CustomText'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'

type Props = {
  ref: Ref<SheetHandle>
  title: string
  subtitle?: string
  confirmTitle: string
  onConfirm: () => void
  onTurnOff: () => void
}

/** The reminder that a receipt must be scanned once more inside Magic Receipts. */
export function ScanAgainSheet({ ref, title, subtitle, confirmTitle, onConfirm, onTurnOff }: Props) {
  return (
    <Sheet ref={ref} label={title}>
      <View style={styles.content}>
        {!!subtitle && (
          <CustomText role="heading" style={styles.subtitle}>
            {subtitle}
          </CustomText>
        )}
        <CustomText style={styles.text}>
          To redeem offers, you need to scan receipts again in the Magic Receipts experience.
        </CustomText>
        <FormButton isPrimary title={confirmTitle} onPress={onConfirm} />
        <FormButton title="Don't Show Me This Again" onPress={onTurnOff} />
      </View>
    </Sheet>
  )
}

const { SPACER_1, SPACER_5 } = semanticSpacing

const styles = StyleSheet.create({
  content: { padding: SPACER_5, paddingTop: 0, gap: SPACER_1 },
  subtitle: { ...theme.textStyles.BODY_LG_STRONG, color: theme.colors.TEXT_PRIMARY },
  text: { ...theme.textStyles.BODY_LG, color: theme.DARK_GREY, marginBottom: SPACER_5 },
})
