import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import { inBrowser, os } from '../../utils/platform'
import { PictureFile } from './PictureFile'
import { PICTURES, type PictureName } from './pictures'

type Source = { name: PictureName; source?: never } | { source: number | undefined; name?: never }
type Size = { size: number; width?: never; height?: never } | { width: number; height: number; size?: never }

type Props = Source &
  Size & {
    /** Alt text, unless adjacent text already describes the image. */
    label?: string
    /** Degrees, clockwise. */
    tilt?: number
    /** Casts a shadow. Not for objects under 60. */
    floats?: boolean
    blurRadius?: number
    style?: StyleProp<ViewStyle>
  }

/** One of the app's own pictures: an object by `name`, or an imported file as `source`. */
export function Picture({
  name,
  source,
  size,
  width = size,
  height = size,
  label,
  tilt,
  floats,
  blurRadius,
  style,
}: Props) {
  const file = name ? PICTURES[name] : source
  const meaning = label ? ({ accessible: true, role: 'img', 'aria-label': label } as const) : { 'aria-hidden': true }
  return (
    <View
      {...meaning}
      style={[{ width, height }, floats && styles.shadow, !!tilt && { transform: [{ rotate: `${tilt}deg` }] }, style]}
    >
      {!!file && <PictureFile file={file} width={width} height={height} blurRadius={blurRadius} />}
    </View>
  )
}

const styles = StyleSheet.create({
  // Both follow the object's outline; iOS has no such filter.
  shadow:
    os === 'ios' && !inBrowser
      ? { shadowColor: '#4214A0', shadowOpacity: 0.22, shadowRadius: 10, shadowOffset: { width: 0, height: 10 } }
      : { filter: 'drop-shadow(0px 10px 10px rgba(66, 20, 160, 0.22))' },
})
