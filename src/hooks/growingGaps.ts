import { retryIn } from '../api/serverContact'
import type { Unsubscribe } from '../native/nativeModule'
import { MINUTE } from '../utils/time'

const LONGEST_GAP = 5 * MINUTE

/** Runs the work again and again, with growing gaps, until the returned function is called. */
export function withGrowingGaps(firstGap: number, work: () => unknown): Unsubscribe {
  let cancel = () => {}
  let isStopped = false

  function runAfter(gap: number) {
    cancel = retryIn(gap, async () => {
      await work()
      if (!isStopped) runAfter(Math.min(2 * gap, LONGEST_GAP))
    })
  }

  runAfter(firstGap)
  return () => {
    isStopped = true
    cancel()
  }
}
