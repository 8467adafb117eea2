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
  /** Views that share one move as one. */
  sweep: Sweep
  /** How far it goes to either side, in points. Without it, by its own width. */
  travel?: number
}

/** Runs from 0 to 1, over and over, also while the script is busy. Without a duration it stands still. */
export function useSweep(duration?: number) {
  const sweep = useSharedValue(0)
  useEffect(() => {
    if (!duration) return
    sweep.set(withRepeat(withTiming(1, { duration, easing: Easing.linear }), -1))
    return () => cancelAnimation(sweep)
  }, [sweep, duration])
  return sweep
}

/** Passes from left to right with each sweep: the shine of something that loads. */
export function Sweeping({ sweep, travel, style, ...rest }: SweepingProps) {
  const moving = useAnimatedStyle(() => {
    const side = 2 * sweep.get() - 1
    return { transform: [{ translateX: travel ? side * travel : (`${side * 100}%` as const) }] }
  }, [sweep, travel])
  return <Animated.View {...rest} style={[style, moving]} />
}
