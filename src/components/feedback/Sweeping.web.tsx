// In a browser Reanimated animates on the JavaScript thread, which a loading page keeps busy. The browser's own
// animations do not depend on it.
import { useLayoutEffect, useRef } from 'react'
import { View } from 'react-native'
import type { SweepingProps } from './Sweeping'

/** All sweeps are timed from page load, so sharing the duration keeps them in sync. */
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
