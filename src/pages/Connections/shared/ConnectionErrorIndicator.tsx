import type { StyleProp, ViewStyle } from 'react-native'
import { theme } from '../../../theme/theme'
import { StatusDot } from '../components/StatusDot'

/** The red dot on the icon of a broken link. */
export function ConnectionErrorIndicator({ styleOverride }: { styleOverride?: StyleProp<ViewStyle> }) {
  return <StatusDot color={theme.ERROR_COLOR} style={styleOverride} />
}
