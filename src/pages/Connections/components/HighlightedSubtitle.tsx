import { StyleSheet } from 'react-native'
import { CustomText } from '../../../components/text/CustomText'
import { theme } from '../../../theme/theme'
import { keepUnitAttached } from '../../../utils/points'
import { splitAtPointAmounts } from '../pointAmounts'

/** A text with its point amounts in the brand's colour. */
export function HighlightedSubtitle({ text }: { text: string }) {
  return (
    <CustomText style={styles.plain}>
      <Highlighted pieces={splitAtPointAmounts(text)} />
    </CustomText>
  )
}

/** The pieces of a split text, inside a `CustomText`. */
export function Highlighted({ pieces }: { pieces: ReturnType<typeof splitAtPointAmounts> }) {
  return pieces.map(({ piece, isAmount }, index) =>
    isAmount ? (
      <CustomText key={index} style={styles.amount}>
        {keepUnitAttached(piece)}
      </CustomText>
    ) : (
      piece
    ),
  )
}

const styles = StyleSheet.create({
  plain: { ...theme.textStyles.BODY_SM, color: theme.colors.TEXT_SECONDARY },
  amount: { fontFamily: theme.FONT_FAMILY_MEDIUM, color: theme.colors.TEXT_BRAND },
})
