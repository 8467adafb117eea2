import type { Unsubscribe } from '../../../native/nativeModule'
import { MINUTE } from '../../../utils/time'

const LONGEST_GAP = 5 * MINUTE

/** Runs the work again and again, with growing gaps, until the returned function is called. */
export function withGrowingGaps(firstGap: number, work: () => unknown): Unsubscribe {
  let timer: ReturnType<typeof setTimeout> | undefined
  let isStopped = false

  function runAfter(gap: number) {
    timer = setTimeout(async () => {
      await work()
      if (!isStopped) runAfter(Math.min(2 * gap, LONGEST_GAP))
    }, gap)
  }

  runAfter(firstGap)
  return () => {
    isStopped = true
    clearTimeout(timer)
  }
}
