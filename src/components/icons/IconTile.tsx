import { View } from 'react-native'
import { sharedStyles } from '../../theme/sharedStyles'
import { theme } from '../../theme/theme'
import { Spinner } from '../feedback/Spinner'
import { Picture } from '../pictures/Picture'
import type { PictureName } from '../pictures/pictures'

export type SignName = Extract<PictureName, `${string}Sign`>

/** The black tile above a step's title: a sign, or a spinner while something is in progress. */
export function IconTile({ name }: { name: SignName | 'spinner' }) {
  return (
    <View style={sharedStyles.ellipseIconContainer}>
      {name === 'spinner' ? <Spinner color={theme.ZUVI_BLUSH} /> : <Picture name={name} size={32} />}
    </View>
  )
}
