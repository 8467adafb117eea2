import { useSyncExternalStore } from 'react'
import { SECOND } from '../utils/time'
import { runWhileActive } from './appStateEffects'

const subscribe = (onTick: () => void) =>
  runWhileActive(() => {
    onTick()
    const timer = setInterval(onTick, SECOND)
    return () => clearInterval(timer)
  })

/**
 * What a rule makes of the present time: `useNow(daysLeftInWeek)`. Re-renders only when the result changes, so return
 * a number, a text or a flag.
 */
export const useNow = <Result extends string | number | boolean | undefined>(rule: (now: number) => Result) =>
  useSyncExternalStore(subscribe, () => rule(Date.now()))
