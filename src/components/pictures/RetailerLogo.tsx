import { View, type StyleProp, type ViewStyle } from 'react-native'
import { StatusBadge, type BadgeStatus } from '../icons/StatusBadge'
import { Picture } from './Picture'
import { RETAILER_LOGOS } from './retailerLogos'

type Props = { retailer: string; size: number; badge?: BadgeStatus; style?: StyleProp<ViewStyle> }

/** A retailer's mark by its key. One without a logo leaves its place empty. */
export function RetailerLogo({ retailer, size, badge, style }: Props) {
  const logo = Object.hasOwn(RETAILER_LOGOS, retailer) ? RETAILER_LOGOS[retailer] : undefined
  return (
    <View style={[{ width: size, height: size }, style]}>
      <Picture source={logo} size={size} />
      {badge && <StatusBadge status={badge} on={size} />}
    </View>
  )
}
