import { useEffect, useState } from 'react'
import { holdLinks, type HoldReason } from '../utils/linkQueue'

/** Deep links wait while the component is mounted and `isActive`, because following one could close its page. */
export function useHoldLinks(isActive = true, reason: HoldReason = 'work') {
  useEffect(() => (isActive ? holdLinks(reason) : undefined), [isActive, reason])
}

/**
 * For a sign-in that lies over the app: deep links wait until `work` has ended and the page that it opens is shown. If
 * the page itself shows the outcome, `reason` is "result", and its route holds links `afterResult`.
 */
export function useHoldLinksDuring<Arguments extends unknown[]>(
  work: (...args: Arguments) => Promise<void>,
  reason?: HoldReason,
) {
  const [isWorking, setWorking] = useState(false)
  useHoldLinks(isWorking, reason)

  async function run(...args: Arguments) {
    setWorking(true)
    try {
      await work(...args)
    } finally {
      setWorking(false)
    }
  }
  return [run, isWorking] as const
}
