import { useIsFocused } from '@react-navigation/native'
import { useEffect, useState } from 'react'
import { holdLinks, type HoldReason } from '../utils/linkQueue'
import { SECOND } from '../utils/time'
import { useHasWaited } from './useHasWaited'

/** A result that has shown for so long has been seen. */
const SEEN_AFTER = 2 * SECOND

/** Deep links wait while the component is mounted and `isActive`, because following one could close its page. */
export function useHoldLinks(isActive = true, reason: HoldReason = 'work') {
  const isInFront = useIsFocused()
  const isSeen = useHasWaited(SEEN_AFTER, isActive && reason === 'result')
  const current = isSeen ? 'afterResult' : reason
  const holds = isActive && (isInFront || current !== 'afterResult')
  useEffect(() => (holds ? holdLinks(current) : undefined), [holds, current])
}

/** For a sign-in that lies over the app: deep links wait until `work` has ended and the page that it opens is shown. */
export function useHoldLinksDuring<Arguments extends unknown[]>(work: (...args: Arguments) => Promise<void>) {
  const [isWorking, setWorking] = useState(false)
  useHoldLinks(isWorking)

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
