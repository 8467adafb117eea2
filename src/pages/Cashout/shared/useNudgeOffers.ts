import { useEffect } from 'react'
import { useAppDispatch } from '../../../store/hooks'
import { getOffersAndTrack } from '../../../store/offers/offersOperations'

/** Fetches the offers, and tracks `event` if the answer is a fresh one. */
export function useNudgeOffers(event: string, isWanted = true) {
  const dispatch = useAppDispatch()
  useEffect(() => {
    if (isWanted) void dispatch(getOffersAndTrack(event))
  }, [dispatch, event, isWanted])
}
