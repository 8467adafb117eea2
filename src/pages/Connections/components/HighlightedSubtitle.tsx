import { StyleSheet } from 'react-native'
import { CustomText } from '../../../components/CustomText'
import { theme } from '../../../theme/theme'
import { splitAtPointAmounts } from '../pointAmounts'

/** One line, with its point amounts in the brand's colour. */
export function HighlightedSubtitle({ text }: { text: string }) {
  return (
    <CustomText numberOfLines={1} style={styles.plain}>
      {splitAtPointAmounts(text).map(({ piece, isAmount }, index) => (
        <CustomText key={index} style={isAmount && styles.amount}>
          {piece}
        </CustomText>
      ))}
    </CustomText>
  )
}

const styles = StyleSheet.create({
  plain: { ...theme.textStyles.BODY_SM, color: theme.colors.TEXT_SECONDARY },
  amount: { ...theme.textStyles.BODY_SM_STRONG, color: theme.colors.TEXT_BRAND },
})
