import { StyleSheet, View, type StyleProp, type ViewStyle } from 'react-native'
import { Disc } from './Disc'
import { Picture } from './Picture'
import type { PictureName } from './pictures'

type Props = {
  main: PictureName
  /** Up to three; the first is the largest. */
  companions?: readonly PictureName[]
  width?: number
  style?: StyleProp<ViewStyle>
}

// Positions on a 300 by 260 canvas, which is scaled to the requested width.
const STAGE = { width: 300, height: 260 }
const COMPANIONS = [
  { left: 184, top: 146, size: 84, tilt: 12 },
  { left: 24, top: 34, size: 70, tilt: -14 },
  { left: 212, top: 22, size: 54, tilt: 16 },
]

/** The large illustration of a page: one object on a disc, with its companions around it. */
export function Scene({ main, companions = [], width = STAGE.width, style }: Props) {
  const scale = width / STAGE.width
  return (
    <View aria-hidden style={[styles.stage, { width, height: STAGE.height * scale }, style]}>
      <Disc size={240 * scale}>
        <Picture name={main} size={150 * scale} floats />
      </Disc>
      {COMPANIONS.slice(0, companions.length).map(({ left, top, size, tilt }, index) => (
        <Picture
          key={index}
          name={companions[index]}
          size={size * scale}
          tilt={tilt}
          floats
          style={{ position: 'absolute', left: left * scale, top: top * scale }}
        />
      ))}
    </View>
  )
}

const styles = StyleSheet.create({ stage: { alignSelf: 'center', alignItems: 'center', justifyContent: 'center' } })
