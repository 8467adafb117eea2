import { useEffect } from 'react'
import Animated, {
  Easing,
  interpolate,
  useAnimatedStyle,
  useReducedMotion,
  useSharedValue,
  withTiming,
} from 'react-native-reanimated'
import { OpenedGift } from '../../../components/pictures/OpenedGift'
import { Picture } from '../../../components/pictures/Picture'

const WOBBLE_MS = 3000
export const SLIDE_MS = 500
export const UNWRAP_MS = WOBBLE_MS + SLIDE_MS

const SLIDE_DISTANCE = 350
const TILTS = [0, 5, -3, 5, -3, 5]
const TILT_TIMES = TILTS.map((_, index) => (index * WOBBLE_MS) / (TILTS.length - 1))

/** The milliseconds since mounting, up to `duration`. */
function useElapsed(duration: number) {
  const elapsed = useSharedValue(0)
  useEffect(() => elapsed.set(withTiming(duration, { duration, easing: Easing.linear })), [elapsed, duration])
  return elapsed
}

/** The closed gift: it wobbles, then drops. Under "reduce motion" it stands still. */
export function WobblingGift() {
  const isCalm = useReducedMotion()
  const elapsed = useElapsed(UNWRAP_MS)
  const motion = useAnimatedStyle(
    () => ({
      transform: [
        { translateY: interpolate(elapsed.get(), [WOBBLE_MS, UNWRAP_MS], [0, SLIDE_DISTANCE], 'clamp') },
        { rotate: `${interpolate(elapsed.get(), TILT_TIMES, TILTS, 'clamp')}deg` },
      ],
    }),
    [elapsed],
  )
  return (
    <Animated.View style={!isCalm && motion}>
      <Picture name="gift" size={160} floats />
    </Animated.View>
  )
}

export function RisingGift() {
  const elapsed = useElapsed(SLIDE_MS)
  const motion = useAnimatedStyle(
    () => ({ transform: [{ translateY: SLIDE_DISTANCE * (1 - elapsed.get() / SLIDE_MS) }] }),
    [elapsed],
  )
  return (
    <Animated.View style={motion}>
      <OpenedGift />
    </Animated.View>
  )
}
