import { RefreshControl, type RefreshControlProps } from 'react-native'
import { theme } from '../../theme/theme'

/** Pull to refresh: the `refreshControl` of a list or scroll view. */
export function Refresh(props: RefreshControlProps) {
  return <RefreshControl tintColor={theme.ZUVI_PURPLE} colors={[theme.ZUVI_PURPLE]} {...props} />
}
