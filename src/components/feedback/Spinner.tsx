import { ActivityIndicator, type ActivityIndicatorProps } from 'react-native'
import { theme } from '../../theme/theme'

export function Spinner(props: ActivityIndicatorProps) {
  return <ActivityIndicator role="progressbar" accessibilityLabel="Loading" color={theme.ZUVI_PURPLE} {...props} />
}
