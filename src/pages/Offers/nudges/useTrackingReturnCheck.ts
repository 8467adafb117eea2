import { useCallback, useEffect, useRef } from 'react'
import { analytics } from '../../../analytics/analytics'
import { describeFailure } from '../../../api/ApiError'
import { useAppStateAwareFocusEffect } from '../../../hooks/useAppStateAwareFocusEffect'
import { AdvertisingId } from '../../../native/AdvertisingId'

/**
 * Checks at each focus and each return to the app whether tracking is allowed now. `onAllowed` runs only once:
 * otherwise going back to the page would send the user on again.
 */
export function useTrackingReturnCheck(onAllowed: () => void) {
  const pending = useRef<(() => void) | undefined>(onAllowed)
  useEffect(() => {
    if (pending.current) pending.current = onAllowed
  })

  useAppStateAwareFocusEffect(
    useCallback(() => {
      if (!pending.current) return
      let isInFront = true
      AdvertisingId.read().then(
        ({ isAdTrackingLimited }) => {
          if (isAdTrackingLimited || !isInFront) return
          const act = pending.current
          pending.current = undefined
          act?.()
        },
        (failure) =>
          analytics.trackWithProperties('[OfferWall] Native Offer ATT Nudge IDFA Error', {
            error: describeFailure(failure),
          }),
      )
      return () => (isInFront = false)
    }, []),
  )
}
