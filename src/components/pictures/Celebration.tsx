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

/** A burst of confetti from behind a page's picture. It stays beside and above the picture, so it never meets words. */
export function Celebration({ loops }: { loops?: boolean }) {
  const time = useSharedValue(0)
  useEffect(() => {
    const burst = withTiming(1, { duration: DURATION_MS, easing: Easing.out(Easing.quad) })
    time.set(loops ? withRepeat(burst, -1) : burst)
  }, [time, loops])

  return (
    <View aria-hidden testID="celebration" style={styles.origin}>
      {Array.from({ length: PIECES }, (_, index) => (
        <Piece key={index} time={time} color={COLORS[index % COLORS.length]} />
      ))}
    </View>
  )
}

function Piece({ time, color }: { time: SharedValue<number>; color: string }) {
  const { width } = useWindowDimensions()
  const [{ drift, rise, end, spin, size }] = useState(() => ({
    drift: (Math.random() - 0.5) * width,
    rise: 40 + Math.random() * 130,
    // Each at a height of its own: together they would form a line.
    end: 20 - Math.random() * 130,
    spin: 360 + Math.random() * 900,
    size: 5 + Math.random() * 6,
  }))
  const flight = useAnimatedStyle(() => {
    const t = time.get()
    return {
      opacity: Math.min(1, (1 - t) * 4),
      transform: [
        { translateX: drift * t },
        { translateY: -4 * rise * t * (1 - t) + end * t },
        { rotate: `${spin * t}deg` },
      ],
    }
  }, [time, drift, rise, end, spin])
  return <Animated.View style={[styles.piece, { width: size, height: size * 1.6, backgroundColor: color }, flight]} />
}

const styles = StyleSheet.create({
  origin: { position: 'absolute', top: '50%', left: '50%', pointerEvents: 'none' },
  piece: { position: 'absolute', borderRadius: 2 },
})
