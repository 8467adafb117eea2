import { useEffect } from 'react'
import { useExperiment } from '../../../hooks/experiments/useExperiment'
import { useAppDispatch } from '../../../store/hooks'
import { getOffersAndTrack } from '../../../store/offers/offersOperations'

/** Fetches the offers, and tracks `event` if the answer is a fresh one. */
export function useOffersOnOpen(event: string, isWanted = true) {
  const dispatch = useAppDispatch()
  useEffect(() => {
    if (isWanted) void dispatch(getOffersAndTrack(event))
  }, [dispatch, event, isWanted])
}

/** The same as soon as native offers are on. Returns whether they are. */
export function useNativeOffersOnOpen(event: string) {
  const { isExperimentEnabled } = useExperiment('NATIVE_OFFERS')
  useOffersOnOpen(event, isExperimentEnabled)
  return isExperimentEnabled
}
