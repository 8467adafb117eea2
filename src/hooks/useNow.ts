import { useCallback, useSyncExternalStore } from 'react'
import { SECOND } from '../utils/time'
import { useWhileInFront } from './useWhileInFront'

/**
 * What a rule makes of the present time: `useNow(daysLeftInWeek)`. Re-renders only when the result changes, so return
 * a number, a text or a flag. It rests while another page covers this one.
 */
export function useNow<Result extends string | number | boolean | undefined>(rule: (now: number) => Result) {
  const whileInFront = useWhileInFront()
  const subscribe = useCallback(
    (onTick: () => void) =>
      whileInFront(() => {
        onTick()
        const timer = setInterval(onTick, SECOND)
        return () => clearInterval(timer)
      }),
    [whileInFront],
  )
  return useSyncExternalStore(subscribe, () => rule(Date.now()))
}
