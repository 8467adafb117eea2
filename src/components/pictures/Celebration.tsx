import { useEffect, useState } from 'react'
import { StyleSheet, useWindowDimensions, View } from 'react-native'
import Animated, {
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
  type SharedValue,
} from 'react-native-reanimated'
import { theme } from '../../theme/theme'

const PIECES = 40
const DURATION_MS = 1800
const COLORS = [theme.ZUVI_PURPLE, theme.ZUVI_PEACH, theme.ZUVI_BLUSH, theme.colors.PURPLE_500, '#FFC23D']

/** A burst of confetti, to be a page's `backdrop`. It plays when mounted; another `key` plays it again. */
export function Celebration({ loop = false }: { loop?: boolean }) {
  const time = useSharedValue(0)
  useEffect(() => {
    const burst = withTiming(1, { duration: DURATION_MS, easing: Easing.out(Easing.quad) })
    time.set(loop ? withRepeat(burst, -1) : burst)
  }, [time, loop])

  return (
    <View aria-hidden testID="celebration" style={[StyleSheet.absoluteFill, styles.stage]}>
      {Array.from({ length: PIECES }, (_, index) => (
        <Piece key={index} time={time} color={COLORS[index % COLORS.length]} />
      ))}
    </View>
  )
}

function Piece({ time, color }: { time: SharedValue<number>; color: string }) {
  const { width, height } = useWindowDimensions()
  const [{ drift, rise, spin, size }] = useState(() => ({
    drift: (Math.random() - 0.5) * width * 1.4,
    // Low enough to stay under the title bar and its cross.
    rise: height * (0.15 + Math.random() * 0.25),
    spin: 360 + Math.random() * 900,
    size: 5 + Math.random() * 6,
  }))
  const flight = useAnimatedStyle(() => {
    const t = time.get()
    // Pale wherever text may be on top.
    const strength = Math.min(1, 0.28 + ((drift * t) / (0.55 * width)) ** 6)
    return {
      opacity: strength * Math.min(1, t * 20, (1 - t) * 4),
      transform: [
        { translateX: drift * t },
        { translateY: -4 * rise * t * (1 - t) + 0.4 * height * t * t },
        { rotate: `${spin * t}deg` },
      ],
    }
  }, [time, drift, rise, spin, width, height])
  return <Animated.View style={[styles.piece, { width: size, height: size * 1.6, backgroundColor: color }, flight]} />
}

const styles = StyleSheet.create({
  stage: { overflow: 'hidden', pointerEvents: 'none' },
  piece: { position: 'absolute', left: '50%', top: '50%', borderRadius: 2 },
})
