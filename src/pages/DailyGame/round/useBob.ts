import { useEffect, useMemo, useState } from 'react'
import { Animated, Easing } from 'react-native'
import { useReducedMotion } from 'react-native-reanimated'
import { inBrowser } from '../../../utils/platform'

// The native driver loops a single timing without the script, so the sine curve is sampled into an interpolation.
const STEPS = Array.from({ length: 17 }, (_, step) => step / 16)

/**
 * A vertical offset that rises by `height` and sinks back every `period` ms. It rests at once when turned off. Under
 * "reduce motion" it stays risen while on.
 */
export function useBob(isOn: boolean, height: number, period: number) {
  const isCalm = useReducedMotion()
  const [phase] = useState(() => new Animated.Value(0))
  useEffect(() => {
    if (!isOn) return
    const loop = Animated.loop(
      Animated.timing(phase, { toValue: 1, duration: period, easing: Easing.linear, useNativeDriver: !inBrowser }),
    )
    if (isCalm) phase.setValue(0.5)
    else loop.start()
    return () => {
      loop.stop()
      phase.setValue(0)
    }
  }, [phase, isOn, period, isCalm])

  return useMemo(() => {
    const outputRange = STEPS.map((step) => (height * (Math.cos(2 * Math.PI * step) - 1)) / 2)
    return phase.interpolate({ inputRange: STEPS, outputRange })
  }, [phase, height])
}
