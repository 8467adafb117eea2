import { View } from 'react-native'
import { sharedStyles } from '../../theme/sharedStyles'
import { theme } from '../../theme/theme'
import { Spinner } from '../feedback/Spinner'
import { Icon, type IconName } from './Icon'

/** The black tile above a title: an outline icon, or a spinner while something is in progress. */
export function IconTile({ name, color = theme.ZUVI_BLUSH }: { name: IconName | 'spinner'; color?: string }) {
  return (
    <View style={sharedStyles.ellipseIconContainer}>
      {name === 'spinner' ? <Spinner size={24} color={color} /> : <Icon name={name} size={24} color={color} />}
    </View>
  )
}
