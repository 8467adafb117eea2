import { useState } from 'react'
import { Animated, Easing, StyleSheet, View } from 'react-native'
import { useReducedMotion } from 'react-native-reanimated'
import Svg, { Ellipse, Path } from 'react-native-svg'
import { Picture } from '../../../components/pictures/Picture'
import { RetailerLogo } from '../../../components/pictures/RetailerLogo'
import { useLoop } from '../../../hooks/useLoop'
import { theme } from '../../../theme/theme'
import { RetailerAction } from '../../../utils/retailers/retailerLinks'

const RISE_MS = 750
const FALL_MS = 750
const CYCLE_MS = RISE_MS + FALL_MS + 1000
const CYCLES = 10_000
const TRAVEL = 200

// The stage is drawn at this size and scaled down to the room that the page has.
const STAGE = { width: 320, height: 400 }
const HOLE_HEIGHT = 70
const OBJECT_SIZE = 230

// The native driver loops only a single timing and interpolates only linearly, so both curves are sampled.
const rise = Easing.bezier(0, 1, 1, 1)
const fall = Easing.bezier(1, 0, 1, 1)
const STEPS = Array.from({ length: 30 }, (_, step) => (step + 1) / 30)
const KEYFRAMES = [
  { ms: 0, height: 0 },
  ...STEPS.map((part) => ({ ms: part * RISE_MS, height: rise(part) })),
  ...STEPS.map((part) => ({ ms: RISE_MS + part * FALL_MS, height: 1 - fall(part) })),
  { ms: CYCLE_MS, height: 0 },
]
const TOSS = {
  inputRange: KEYFRAMES.map(({ ms }) => ms / CYCLE_MS),
  outputRange: KEYFRAMES.map(({ height }) => TRAVEL * (1 - 2 * height)),
}

const [RX, RY] = [STAGE.width / 2, HOLE_HEIGHT / 2]
/** The ground in front of the hole. It hides the object as it drops in. */
const GROUND = `M0 ${RY} A${RX} ${RY} 0 0 0 ${STAGE.width} ${RY} V${HOLE_HEIGHT + 2} H0 Z`

/** Tosses the retailer's logo, or a coin during a sync, out of a hole. Under "reduce motion" it floats above. */
export function LongSyncAnimation({ retailer, action }: { retailer: string; action: RetailerAction }) {
  const progress = useLoop(CYCLE_MS, CYCLES)
  const isCalm = useReducedMotion()
  const [scale, setScale] = useState(0)
  return (
    <View
      aria-hidden
      style={styles.room}
      onLayout={({ nativeEvent }) => setScale(Math.min(1, nativeEvent.layout.height / STAGE.height))}
    >
      <View style={[styles.stage, { transform: [{ scale }] }]}>
        <Svg width={STAGE.width} height={HOLE_HEIGHT} style={styles.hole}>
          <Ellipse cx={RX} cy={RY} rx={RX} ry={RY} fill={theme.ZUVI_DARK_PURPLE} />
        </Svg>
        <View style={styles.shaft}>
          <Animated.View
            style={{ marginTop: TRAVEL, transform: [{ translateY: isCalm ? -TRAVEL : progress.interpolate(TOSS) }] }}
          >
            {action === RetailerAction.Link ? (
              <RetailerLogo retailer={retailer} size={OBJECT_SIZE} style={styles.tilted} />
            ) : (
              <Picture name="coinPurple" size={OBJECT_SIZE} />
            )}
          </Animated.View>
        </View>
        <Svg width={STAGE.width} height={HOLE_HEIGHT + 2} style={styles.hole}>
          <Path d={GROUND} fill={theme.PRIMARY_BACKGROUND_COLOR} />
        </Svg>
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  room: { flex: 1, maxHeight: STAGE.height, alignSelf: 'stretch', alignItems: 'center', justifyContent: 'center' },
  stage: { position: 'absolute', ...STAGE },
  shaft: { ...STAGE, alignItems: 'center', overflow: 'hidden' },
  hole: { position: 'absolute', top: STAGE.height - HOLE_HEIGHT },
  tilted: { transform: [{ rotate: '-15deg' }] },
})
