import { useEffect } from 'react'
import type { ViewProps } from 'react-native'
import Animated, {
  cancelAnimation,
  Easing,
  useAnimatedStyle,
  useSharedValue,
  withRepeat,
  withTiming,
} from 'react-native-reanimated'

export type Sweep = ReturnType<typeof useSweep>

export type SweepingProps = ViewProps & {
  /** Views that share a sweep animate in sync. */
  sweep: Sweep
  /** How far it goes to either side, in points. Without it, by its own width. */
  travel?: number
}

/** Loops from 0 to 1, even while the JavaScript thread is busy. Without a duration it does not animate. */
export function useSweep(duration?: number) {
  const sweep = useSharedValue(0)
  useEffect(() => {
    if (!duration) return
    sweep.set(withRepeat(withTiming(1, { duration, easing: Easing.linear }), -1))
    return () => cancelAnimation(sweep)
  }, [sweep, duration])
  return sweep
}

/** Moves from left to right with each sweep: the highlight of a loading placeholder. */
export function Sweeping({ sweep, travel, style, ...rest }: SweepingProps) {
  const moving = useAnimatedStyle(() => {
    const side = 2 * sweep.get() - 1
    return { transform: [{ translateX: travel ? side * travel : (`${side * 100}%` as const) }] }
  }, [sweep, travel])
  return <Animated.View {...rest} style={[style, moving]} />
}
