import { StyleSheet } from 'react-native'
import { theme } from '../../../theme/theme'

const { colors, textStyles } = theme

export const nudgeStyles = StyleSheet.create({
  content: { alignItems: 'center', gap: 12, paddingTop: 0 },
  title: { ...textStyles.HEADING_MD, color: colors.TEXT_PRIMARY, textAlign: 'center' },
  text: { ...textStyles.BODY_MD, marginBottom: 12, color: colors.TEXT_SECONDARY, textAlign: 'center' },
  smallPrint: { ...textStyles.BODY_XS, color: colors.TEXT_SECONDARY, textAlign: 'center' },
})
