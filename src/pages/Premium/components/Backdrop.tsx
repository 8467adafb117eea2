import { StyleSheet } from 'react-native'
import { Gradient } from '../../../components/Gradient'
import { theme } from '../../../theme/theme'

const LIGHT = [theme.colors.PURPLE_200, theme.colors.PURPLE_50, theme.colors.PURPLE_50] as const
const DARK = ['#4B1BB0', theme.ZUVI_DARK_PURPLE, theme.ZUVI_DARK_PURPLE] as const

export function Backdrop({ isLight }: { isLight: boolean }) {
  return <Gradient colors={isLight ? LIGHT : DARK} locations={[0, 0.6, 1]} style={StyleSheet.absoluteFill} />
}
