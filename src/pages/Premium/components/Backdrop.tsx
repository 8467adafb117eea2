import { StyleSheet } from 'react-native'
import { Gradient } from '../../../components/gradients/Gradient'
import { theme } from '../../../theme/theme'

const LIGHT = [theme.colors.PURPLE_100, theme.colors.PURPLE_50, theme.colors.PURPLE_50] as const
// It starts light enough for the status bar, whose icons are always dark.
const DARK = ['#8D5CEB', '#4B1BB0', theme.ZUVI_DARK_PURPLE] as const

export function Backdrop({ isLight }: { isLight: boolean }) {
  return <Gradient colors={isLight ? LIGHT : DARK} locations={[0, 0.22, 0.75]} style={StyleSheet.absoluteFill} />
}
