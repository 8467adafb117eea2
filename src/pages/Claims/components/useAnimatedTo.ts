import { useEffect, useState } from 'react'
import { Animated, Easing } from 'react-native'
import { inBrowser } from '../../../utils/platform'

/** An animated value that starts at `from` and animates to `to`, even when `to` changes mid-animation. */
export function useAnimatedTo({ from, to, duration }: { from: number; to: number; duration: number }) {
  const [value] = useState(() => new Animated.Value(from))
  useEffect(() => {
    const easing = Easing.out(Easing.quad)
    const glide = Animated.timing(value, { toValue: to, duration, easing, useNativeDriver: !inBrowser })
    glide.start()
    return () => glide.stop()
  }, [value, to, duration])
  return value
}
