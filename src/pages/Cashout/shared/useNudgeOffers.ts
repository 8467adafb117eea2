import { useEffect } from 'react'
import { analytics } from '../../../analytics/analytics'
import { useAppDispatch } from '../../../store/hooks'
import { getOffers } from '../../../store/offers/offersOperations'
import { formatOfferResponseForAnalytics } from '../../../store/offers/offersRules'

/** Fetches the offers, and tracks `event` if the answer is a fresh one. */
export function useNudgeOffers(event: string, isWanted = true) {
  const dispatch = useAppDispatch()
  useEffect(() => {
    if (!isWanted) return
    void dispatch(getOffers()).then((action) => {
      if (!getOffers.fulfilled.match(action)) return
      analytics.trackWithProperties(event, { offers: formatOfferResponseForAnalytics(action.payload) })
    })
  }, [dispatch, event, isWanted])
}
