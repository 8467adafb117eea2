import { useEffect, useState } from 'react'
import { Animated, Easing } from 'react-native'
import { inBrowser } from '../utils/platform'

/** Runs evenly from 0 to 1, over and over. On a phone it keeps moving while the script is busy. */
export function useLoop(duration: number, iterations = -1) {
  const [progress] = useState(() => new Animated.Value(0))
  useEffect(() => {
    const cycle = Animated.timing(progress, {
      toValue: 1,
      duration,
      easing: Easing.linear,
      useNativeDriver: !inBrowser,
    })
    const loop = Animated.loop(cycle, { iterations })
    loop.start()
    return () => loop.stop()
  }, [progress, duration, iterations])
  return progress
}
