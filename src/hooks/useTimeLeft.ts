import { useCallback, useSyncExternalStore } from 'react'
import { readDate, type Moment } from '../utils/dates'
import { SECOND } from '../utils/time'
import { timeLeftUntil } from '../utils/timeLeft'
import { useWhileInFront } from './useWhileInFront'

/**
 * The time until a deadline, read from the clock, so it is still right after time in the background. It re-renders its
 * caller every second while the page is in front: call it in the small component that shows the countdown.
 */
export function useTimeLeft(deadline: Moment | null | undefined) {
  const whileInFront = useWhileInFront()
  const end = readDate(deadline ?? NaN).getTime()

  const subscribe = useCallback(
    (onTick: () => void) =>
      whileInFront(() => {
        let timer: ReturnType<typeof setTimeout> | undefined
        function tick() {
          const msLeft = end - Date.now()
          if (msLeft > 0) timer = setTimeout(tick, msLeft % SECOND || SECOND)
          onTick()
        }
        tick()
        return () => clearTimeout(timer)
      }),
    [end, whileInFront],
  )

  const seconds = useSyncExternalStore(subscribe, () => timeLeftUntil(end)?.totalSeconds ?? 0)
  return timeLeftUntil(end, end - seconds * SECOND)
}
