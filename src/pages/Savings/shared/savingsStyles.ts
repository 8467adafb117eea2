import { StyleSheet } from 'react-native'
import { semanticSpacing } from '../../../theme/semanticSpacing'
import { theme } from '../../../theme/theme'

const { SPACER_3, SPACER_4 } = semanticSpacing
const { colors, textStyles } = theme

/** The cards, rows and texts that all savings pages have in common. */
export const savingsStyles = StyleSheet.create({
  /** For a page whose content starts right below its `TitleBar`. */
  content: { paddingTop: 0 },
  centredContent: { justifyContent: 'center' },
  list: { gap: SPACER_3 },
  card: { padding: SPACER_4, borderRadius: theme.CONTAINER_BORDER_RADIUS, backgroundColor: colors.BG_ELEVATED },
  row: { flexDirection: 'row', alignItems: 'center', gap: SPACER_3 },
  /** The part of a row that takes the remaining width. */
  main: { flex: 1, gap: 2 },
  title: { ...textStyles.BODY_LG_STRONG, color: colors.TEXT_PRIMARY },
  text: { ...textStyles.BODY_MD, color: colors.TEXT_PRIMARY },
  detail: { ...textStyles.BODY_SM, color: colors.TEXT_SECONDARY },
  accent: { ...textStyles.BODY_MD_STRONG, color: colors.TEXT_BRAND },
  overline: { ...textStyles.BODY_SM_STRONG, letterSpacing: 1, color: colors.TEXT_SECONDARY },
  purple: { color: colors.TEXT_BRAND },
  centred: { textAlign: 'center' },
})
