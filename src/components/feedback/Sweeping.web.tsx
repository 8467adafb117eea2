// In a browser Reanimated moves things from the script, which a loading page keeps busy. The browser's own animations
// need nothing of it.
import { useLayoutEffect, useRef } from 'react'
import { View } from 'react-native'
import type { SweepingProps } from './Sweeping'

/** All sweeps count from the page's start, so the duration is all that they have to share. */
export const useSweep = (duration?: number) => duration

export function Sweeping({ sweep: duration, travel, ...rest }: Omit<SweepingProps, 'sweep'> & { sweep?: number }) {
  const view = useRef<View & HTMLElement>(null)

  useLayoutEffect(() => {
    if (!duration || !view.current) return
    const far = travel ? `${travel}px` : '100%'
    const transform = [`translateX(-${far})`, `translateX(${far})`]
    const animation = view.current.animate({ transform }, { duration, iterations: Infinity })
    animation.startTime = 0
    return () => animation.cancel()
  }, [duration, travel])

  return <View {...rest} ref={view} />
}
