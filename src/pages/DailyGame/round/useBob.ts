import { useEffect, useMemo, useState } from 'react'
import { Animated, Easing } from 'react-native'
import { inBrowser } from '../../../utils/platform'

// The native driver loops a single timing without the script, so the sine curve is sampled into an interpolation.
const STEPS = Array.from({ length: 17 }, (_, step) => step / 16)

/** A vertical offset that rises by `height` and sinks back every `period` ms. It rests at once when turned off. */
export function useBob(isOn: boolean, height: number, period: number) {
  const [phase] = useState(() => new Animated.Value(0))
  useEffect(() => {
    if (!isOn) return
    const loop = Animated.loop(
      Animated.timing(phase, { toValue: 1, duration: period, easing: Easing.linear, useNativeDriver: !inBrowser }),
    )
    loop.start()
    return () => {
      loop.stop()
      phase.setValue(0)
    }
  }, [phase, isOn, period])

  return useMemo(() => {
    const outputRange = STEPS.map((step) => (height * (Math.cos(2 * Math.PI * step) - 1)) / 2)
    return phase.interpolate({ inputRange: STEPS, outputRange })
  }, [phase, height])
}
