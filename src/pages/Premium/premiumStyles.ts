import { StyleSheet } from 'react-native'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { theme } from '../../theme/theme'

export const PREMIUM_GRADIENT = { colors: ['#7434E0', '#A674DC'], locations: [0.5, 1], angle: 126 } as const

export const premiumStyles = StyleSheet.create({
  content: { paddingTop: semanticSpacing.SPACER_2, gap: semanticSpacing.SPACER_4 },
  title: { ...theme.textStyles.HEADING_MD, color: theme.colors.TEXT_PRIMARY, textAlign: 'center' },
  subtitle: { ...theme.textStyles.BODY_LG, color: theme.colors.TEXT_SECONDARY, textAlign: 'center' },
  note: { ...theme.textStyles.BODY_SM, color: theme.colors.TEXT_SECONDARY, textAlign: 'center' },
  medium: { fontFamily: theme.FONT_FAMILY_MEDIUM },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: semanticSpacing.SPACER_3 },
})
