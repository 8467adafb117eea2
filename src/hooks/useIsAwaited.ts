import { useEffect } from 'react'
import type { ReadOperation } from '../store/awaitRead'
import { useAppDispatch, useAppSelector, useHasRead } from '../store/hooks'
import { isAwaited } from '../store/pendingRequests/pendingRequestsRules'
import { readIsLate } from '../store/pendingRequests/pendingRequestsSection'
import { getPointsSystemMap } from '../store/pointsSystem/pointsSystemOperations'
import { arePointsKnown } from '../store/pointsSystem/pointsSystemRules'
import { sameUser } from '../utils/sameUser'
import { SLOW_AFTER } from './loader'
import { useLoad } from './useLoad'

type Options = {
  /** For what an earlier start of the app has stored. */
  isKnown?: boolean
  /** Sends the read at each focus. Otherwise only until it has worked. */
  refetch?: boolean
}

/**
 * Whether to hold back what depends on a read, which this sends. Pages share one wait of at most 8 seconds for each
 * read, so the next page does not start it again.
 */
export function useIsAwaited(read: ReadOperation<unknown, undefined>, { isKnown, refetch }: Options = {}) {
  const dispatch = useAppDispatch()
  const hasRead = useHasRead(read) || !!isKnown
  const waits = useAppSelector((state) => isAwaited(state, read)) && !hasRead
  useLoad(read, { enabled: refetch || !hasRead })

  useEffect(() => {
    if (!waits) return
    const same = sameUser()
    // It also runs out when this page is closed.
    setTimeout(() => same() && dispatch(readIsLate(read.typePrefix)), SLOW_AFTER)
  }, [waits, read, dispatch])

  return waits
}

/** The same for the points table. */
export const useAreAmountsAwaited = () => useIsAwaited(getPointsSystemMap, { isKnown: useAppSelector(arePointsKnown) })
