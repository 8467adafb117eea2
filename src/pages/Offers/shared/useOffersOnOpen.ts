import { useEffect } from 'react'
import { useExperiment } from '../../../hooks/experiments/useExperiment'
import { useAppDispatch } from '../../../store/hooks'
import { getOffersAndTrack } from '../../../store/offers/offersOperations'

type Describe = Parameters<typeof getOffersAndTrack>[1]

/** Fetches the offers, and tracks `event` if the answer is a fresh one: with all of it, or as `describe` sums it up. */
export function useOffersOnOpen(event: string, isWanted = true, describe?: Describe) {
  const dispatch = useAppDispatch()
  useEffect(() => {
    if (isWanted) void dispatch(getOffersAndTrack(event, describe))
  }, [dispatch, event, isWanted, describe])
}

/** The same as soon as native offers are on. Returns whether they are. */
export function useNativeOffersOnOpen(event: string, describe?: Describe) {
  const { isExperimentEnabled } = useExperiment('NATIVE_OFFERS')
  useOffersOnOpen(event, isExperimentEnabled, describe)
  return isExperimentEnabled
}
