import { useEffect } from 'react'
import { useExperiment } from '../../hooks/experiments/useExperiment'
import { useAppDispatch } from '../../store/hooks'
import { getOffersAndTrack } from '../../store/offers/offersOperations'

/** Fetches the offers once and tracks `event` with them, as soon as native offers are on. Returns whether they are. */
export function useOffersOnOpen(event: string) {
  const dispatch = useAppDispatch()
  const { isExperimentEnabled } = useExperiment('NATIVE_OFFERS')
  useEffect(() => {
    if (isExperimentEnabled) void dispatch(getOffersAndTrack(event))
  }, [dispatch, event, isExperimentEnabled])
  return isExperimentEnabled
}
