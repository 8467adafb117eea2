import { StyleSheet } from 'react-native'
import Svg, { Path } from 'react-native-svg'
import { Emoji } from '../icons/Emoji'
import { Disc } from './Disc'

const SIZE = 140
const RADIUS = SIZE / 2
const RAY_COUNT = 12

function edge(step: number) {
  const angle = (step * Math.PI) / RAY_COUNT
  return `${RADIUS * (1 + Math.cos(angle))} ${RADIUS * (1 + Math.sin(angle))}`
}
const RAYS = Array.from(
  { length: RAY_COUNT },
  (_, ray) => `M${RADIUS} ${RADIUS}L${edge(2 * ray)}A${RADIUS} ${RADIUS} 0 0 1 ${edge(2 * ray + 1)}Z`,
).join('')

/** An emoji, by its short name, before a disc of white rays. */
export function EmojiRays({ name }: { name: string }) {
  return (
    <Disc size={SIZE}>
      <Svg width={SIZE} height={SIZE} style={styles.rays}>
        <Path d={RAYS} fill="white" opacity={0.5} />
      </Svg>
      <Emoji name={name} size={36} />
    </Disc>
  )
}

const styles = StyleSheet.create({ rays: { position: 'absolute' } })
