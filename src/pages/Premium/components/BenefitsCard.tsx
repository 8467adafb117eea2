import { StyleSheet, View } from 'react-native'
import { Gradient } from '../../../components/gradients/Gradient'
import { Icon } from '../../../components/icons/Icon'
import { CustomText } from '../../../components/text/CustomText'
import { getAdjustedMetricBasedOnScreenSize } from '../../../theme/screenSize'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'
import { premiumStyles } from '../premiumStyles'

const { colors } = theme

const ON_LIGHT = {
  fill: [colors.BG_ELEVATED, colors.BG_ELEVATED],
  text: colors.TEXT_PRIMARY,
  check: colors.ICON_BRAND,
} as const
const ON_DARK = {
  fill: ['rgba(255, 255, 255, 0.16)', 'rgba(255, 255, 255, 0)'],
  text: colors.TEXT_INVERSE,
  check: colors.PURPLE_400,
} as const

export function BenefitsCard({ lines, isLight }: { lines: string[]; isLight: boolean }) {
  if (lines.length === 0) return null
  const { fill, text, check } = isLight ? ON_LIGHT : ON_DARK
  return (
    <Gradient role="list" importantForAccessibility="no" colors={fill} angle={166} style={styles.card}>
      {lines.map((line, index) => (
        <View key={index} role="listitem" style={premiumStyles.row}>
          <CustomText style={[styles.line, { color: text }]}>{line}</CustomText>
          <Icon name="checkmark-circle" color={check} />
        </View>
      ))}
    </Gradient>
  )
}

const { SPACER_2, SPACER_5, SPACER_6 } = semanticSpacing

const styles = StyleSheet.create({
  card: {
    marginTop: getAdjustedMetricBasedOnScreenSize(0, SPACER_2),
    padding: SPACER_5,
    gap: SPACER_6,
    borderRadius: theme.CONTAINER_BORDER_RADIUS,
  },
  line: { ...theme.textStyles.BODY_LG, width: '80%' },
})
