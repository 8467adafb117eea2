import { StyleSheet } from 'react-native'
import { semanticSpacing } from '../../theme/semanticSpacing'
import { theme } from '../../theme/theme'

const { SPACER_1, SPACER_2, SPACER_3, SPACER_5 } = semanticSpacing

/** What the pages of the flow have in common. */
export const cashoutStyles = StyleSheet.create({
  content: { paddingTop: SPACER_1, gap: SPACER_3 },
  card: { padding: SPACER_5, borderRadius: theme.BUTTON_BORDER_RADIUS, backgroundColor: 'white' },
  title: { ...theme.textStyles.HEADING_MD, color: theme.colors.TEXT_PRIMARY },
  description: { ...theme.textStyles.BODY_LG, color: theme.DARK_GREY },
  smallPrint: { ...theme.textStyles.BODY_SM, lineHeight: 18, color: theme.DARK_GREY },
  centred: { textAlign: 'center' },
  amount: { ...theme.textStyles.BODY_LG_STRONG, color: theme.colors.TEXT_BRAND },
  fields: { marginTop: SPACER_2 },
})
