import { StyleSheet } from 'react-native'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'

const { SPACER_1, SPACER_2, SPACER_3, SPACER_4 } = semanticSpacing

export const cardStyles = StyleSheet.create({
  card: {
    paddingHorizontal: SPACER_4,
    paddingVertical: SPACER_1,
    borderRadius: theme.CONTAINER_BORDER_RADIUS,
    backgroundColor: theme.colors.BG_ELEVATED,
  },
  row: { minHeight: 52, flexDirection: 'row', alignItems: 'center', gap: SPACER_3, paddingVertical: SPACER_2 },
  divided: { borderTopWidth: 1, borderTopColor: theme.colors.PURPLE_100 },
  fill: { flex: 1 },
  heading: { ...theme.textStyles.BODY_LG_STRONG, flexShrink: 1, color: theme.colors.TEXT_PRIMARY },
  label: { ...theme.textStyles.BODY_MD_STRONG, flex: 1, color: theme.colors.TEXT_PRIMARY },
  smallPrint: { ...theme.textStyles.BODY_SM, paddingVertical: SPACER_3, color: theme.colors.TEXT_SECONDARY },
})
