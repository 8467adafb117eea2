import { useCallback } from 'react'
import { useExperiment } from '../../../hooks/experiments/useExperiment'
import { useAppStateAwareFocusEffect } from '../../../hooks/useAppStateAwareFocusEffect'
import { useOfferWallBannedForUser } from '../../../hooks/useBannedFeature'
import { useLoad } from '../../../hooks/useLoad'
import { useAppDispatch } from '../../../store/hooks'
import { getOffers, getOffersAndTrack } from '../../../store/offers/offersOperations'

export function useHasNativeOffers() {
  const isBanned = useOfferWallBannedForUser()
  return useExperiment('NATIVE_OFFERS').isExperimentEnabled && !isBanned
}

/** Keeps the offers current, and tracks `event` with each fresh answer. The request window merges a page's calls. */
export function useOffersOnFocus(event = '[NativeOffers] Offers Loaded in Claim Feed') {
  const dispatch = useAppDispatch()
  const enabled = useHasNativeOffers()

  useAppStateAwareFocusEffect(
    useCallback(() => {
      if (enabled) void dispatch(getOffersAndTrack(event))
    }, [dispatch, enabled, event]),
  )
  // Shares the request above, which must start first: only the caller that starts it tracks its event.
  return useLoad(getOffers, { enabled })
}
