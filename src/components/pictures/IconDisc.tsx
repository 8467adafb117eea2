import type { ComponentProps } from 'react'
import { StyleSheet, View } from 'react-native'
import { IconTile } from '../icons/IconTile'
import { Disc } from './Disc'
import type { PictureName } from './pictures'

type Props = ComponentProps<typeof IconTile> & {
  size?: number
  /** An object in the middle, which moves the icon to the lower right corner. */
  beside?: PictureName
}

/** An icon, or a spinner, as the picture of a page. */
export const IconDisc = ({ size = 120, beside, ...icon }: Props) => (
  <Disc name={beside} size={size}>
    <View style={beside && styles.corner}>
      <IconTile {...icon} />
    </View>
  </Disc>
)

const styles = StyleSheet.create({
  corner: { position: 'absolute', right: -6, bottom: -6, transform: [{ scale: 0.75 }] },
})
