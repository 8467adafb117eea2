import { StyleSheet, type TextStyle } from 'react-native'
import { CustomText } from '../../../components/text/CustomText'
import { theme } from '../../../theme/theme'
import { inBrowser } from '../../../utils/platform'
import { splitAtPointAmounts } from '../pointAmounts'

// In a browser, nested text is truncated with an ellipsis only if it is a block.
const AS_BLOCK = { display: 'block' } as unknown as TextStyle

/** One line, with its point amounts in the brand's colour. */
export function HighlightedSubtitle({ text }: { text: string }) {
  return (
    <CustomText numberOfLines={1} style={[styles.plain, inBrowser && AS_BLOCK]}>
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
