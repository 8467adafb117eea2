import { useCallback } from 'react'
import { analytics } from '../../../analytics/analytics'
import { useExperiment } from '../../../hooks/experiments/useExperiment'
import { useAppStateAwareFocusEffect } from '../../../hooks/useAppStateAwareFocusEffect'
import { useOfferWallBannedForUser } from '../../../hooks/useBannedFeature'
import { useAppDispatch } from '../../../store/hooks'
import { getOffers } from '../../../store/offers/offersOperations'
import { formatOfferResponseForAnalytics } from '../../../store/offers/offersRules'

/** Fetches the offers at each focus and each return to the app. The request window merges the calls of one page. */
export function useOffersOnFocus() {
  const dispatch = useAppDispatch()
  const isBanned = useOfferWallBannedForUser()
  const isWanted = useExperiment('NATIVE_OFFERS').isExperimentEnabled && !isBanned

  useAppStateAwareFocusEffect(
    useCallback(() => {
      if (!isWanted) return
      void dispatch(getOffers()).then((outcome) => {
        if (!getOffers.fulfilled.match(outcome)) return
        analytics.trackWithProperties('[NativeOffers] Offers Loaded in Claim Feed', {
          offers: formatOfferResponseForAnalytics(outcome.payload),
        })
      })
    }, [dispatch, isWanted]),
  )
}
