import { useCallback } from 'react'
import { useExperiment } from '../../../hooks/experiments/useExperiment'
import { useAppStateAwareFocusEffect } from '../../../hooks/useAppStateAwareFocusEffect'
import { useOfferWallBannedForUser } from '../../../hooks/useBannedFeature'
import { useAppDispatch } from '../../../store/hooks'
import { getOffersAndTrack } from '../../../store/offers/offersOperations'

/** Fetches the offers at each focus and each return to the app. The request window merges the calls of one page. */
export function useOffersOnFocus() {
  const dispatch = useAppDispatch()
  const isBanned = useOfferWallBannedForUser()
  const isWanted = useExperiment('NATIVE_OFFERS').isExperimentEnabled && !isBanned

  useAppStateAwareFocusEffect(
    useCallback(() => {
      if (isWanted) void dispatch(getOffersAndTrack('[NativeOffers] Offers Loaded in Claim Feed'))
    }, [dispatch, isWanted]),
  )
}
