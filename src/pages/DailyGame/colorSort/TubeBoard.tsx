import { memo } from 'react'
import { Animated, Pressable, StyleSheet, useWindowDimensions, View } from 'react-native'
import { Gradient } from '../../../components/gradients/Gradient'
import { MaterialIcon } from '../../../components/icons/MaterialIcon'
import { theme } from '../../../theme/theme'
import { TapLabel, TUTORIAL_YELLOW } from '../round/TapLabel'
import { useBob } from '../round/useBob'
import { getMovableBalls, isComplete, type Ball, type Tube } from './colorSortRules'

const PER_ROW = 4
const SHEEN = ['rgba(255, 255, 255, 0.2)', 'rgba(255, 255, 255, 0)'] as const

/** For screen readers. */
const COLOR_NAMES: Record<Ball['icon'], string> = {
  star: 'purple',
  favorite: 'red',
  eco: 'green',
  'water-drop': 'blue',
  bolt: 'orange',
  'emoji-events': 'yellow',
}

type OnPress = (tubeId: number) => void

type Props = { tubes: Tube[]; selectedTubeId?: number; tutorialTubeId?: number; handleTubePress: OnPress }

export const TubeBoard = memo(function TubeBoard({ tubes, selectedTubeId, tutorialTubeId, handleTubePress }: Props) {
  const window = useWindowDimensions()
  // The height limits it only in a window much wider than a phone's.
  const width = Math.min(0.16 * window.width, 0.09 * window.height)

  return (
    <View style={styles.board}>
      {[tubes.slice(0, PER_ROW), tubes.slice(PER_ROW)].map((row, index) => (
        <View key={index} style={styles.row}>
          {row.map((tube) => (
            <TubeView
              key={tube.id}
              tube={tube}
              width={width}
              isSelected={tube.id === selectedTubeId}
              isMarked={tube.id === tutorialTubeId}
              onPress={handleTubePress}
            />
          ))}
        </View>
      ))}
    </View>
  )
})

type TubeProps = { tube: Tube; width: number; isSelected: boolean; isMarked: boolean; onPress: OnPress }

const TubeView = memo(function TubeView({ tube, width, isSelected, isMarked, onPress }: TubeProps) {
  const { id, balls, capacity } = tube
  const diameter = 0.65 * width
  const translateY = useBob(isSelected, 10, 1000)
  const lifted = isSelected ? getMovableBalls(tube) : []
  const isDone = isComplete(tube)
  const shape = { borderBottomLeftRadius: width / 2, borderBottomRightRadius: width / 2 }

  return (
    <Pressable
      role="button"
      aria-label={`Tube ${id + 1}: ${balls.map(({ icon }) => COLOR_NAMES[icon]).join(', ') || 'empty'}`}
      aria-selected={isSelected}
      hitSlop={8}
      onPress={() => onPress(id)}
      style={{ width, height: 5.5 * diameter }}
    >
      <View style={[styles.layer, shape, styles.glass]} />
      <View style={[styles.layer, shape, styles.inside, isDone && { backgroundColor: balls[0].color, opacity: 0.3 }]}>
        {Array.from({ length: capacity - balls.length }, (_, place) => (
          <View key={`free-${place}`} style={[circle(diameter), styles.freePlace]} />
        ))}
        {balls.map((ball) => (
          <Animated.View key={ball.id} style={lifted.includes(ball) && { transform: [{ translateY }] }}>
            <BallView ball={ball} diameter={diameter} isLifted={lifted.includes(ball)} />
          </Animated.View>
        ))}
      </View>
      <View
        style={[styles.layer, shape, isDone && styles.done, isSelected && styles.selected, isMarked && styles.marked]}
      />
      {isMarked && <TapLabel text="Tap" />}
    </Pressable>
  )
})

type BallProps = { ball: Ball; diameter: number; isLifted: boolean }

const BallView = memo(function BallView({ ball, diameter, isLifted }: BallProps) {
  const cover = [StyleSheet.absoluteFill, circle(diameter)]
  return (
    <View style={[circle(diameter), styles.ball, { backgroundColor: ball.color }]}>
      <Gradient colors={SHEEN} start={{ x: 0, y: 0 }} end={{ x: 1, y: 1 }} style={cover} />
      <MaterialIcon name={ball.icon} size={0.4 * diameter} color="rgba(255, 255, 255, 0.8)" />
      {isLifted && <View style={[styles.ring, { borderRadius: diameter / 2 }]} />}
    </View>
  )
})

const circle = (diameter: number) => ({ width: diameter, height: diameter, borderRadius: diameter / 2 })

const styles = StyleSheet.create({
  board: { flex: 1, alignSelf: 'stretch', justifyContent: 'space-evenly', paddingTop: 12 },
  row: { flexDirection: 'row', justifyContent: 'space-evenly', paddingHorizontal: 8 },
  layer: { position: 'absolute', inset: 0, borderTopLeftRadius: 10, borderTopRightRadius: 10 },
  glass: { backgroundColor: 'rgba(255, 255, 255, 0.88)', boxShadow: '0 6px 14px rgba(29, 0, 79, 0.35)' },
  inside: { alignItems: 'center', justifyContent: 'flex-end', gap: 6, paddingBottom: 11 },
  done: { borderWidth: 1, borderColor: 'rgba(255, 255, 255, 0.5)' },
  selected: { borderWidth: 3, borderColor: theme.ZUVI_PURPLE, boxShadow: '0 0 0 2px white' },
  marked: { borderWidth: 3, borderColor: TUTORIAL_YELLOW, boxShadow: `0 0 12px ${TUTORIAL_YELLOW}` },
  freePlace: { backgroundColor: 'rgba(114, 50, 224, 0.08)' },
  ball: { alignItems: 'center', justifyContent: 'center', boxShadow: 'inset 0 -3px 4px rgba(0, 0, 0, 0.18)' },
  ring: { position: 'absolute', inset: 3, borderWidth: 2, borderStyle: 'dashed', borderColor: 'white' },
})
