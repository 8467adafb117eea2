import { useEffect, useState } from 'react'
import { Animated, Easing } from 'react-native'
import { useReducedMotion } from 'react-native-reanimated'
import { inBrowser } from '../utils/platform'

/**
 * Runs evenly from 0 to 1, over and over. On a phone it keeps moving while the script is busy. Under "reduce motion" it
 * rests halfway.
 */
export function useLoop(duration: number, iterations = -1) {
  const isCalm = useReducedMotion()
  const [progress] = useState(() => new Animated.Value(isCalm ? 0.5 : 0))
  useEffect(() => {
    if (isCalm) return
    const cycle = Animated.timing(progress, {
      toValue: 1,
      duration,
      easing: Easing.linear,
      useNativeDriver: !inBrowser,
    })
    const loop = Animated.loop(cycle, { iterations })
    loop.start()
    return () => loop.stop()
  }, [progress, duration, iterations, isCalm])
  return progress
}
