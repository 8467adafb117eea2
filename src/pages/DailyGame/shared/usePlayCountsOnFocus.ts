import { useCallback } from 'react'
import { useZuviGameExperiment } from '../../../hooks/experiments/useZuviGameExperiment'
import { useAppStateAwareFocusEffect } from '../../../hooks/useAppStateAwareFocusEffect'
import { useAppDispatch } from '../../../store/hooks'
import { getOffers } from '../../../store/offers/offersOperations'

/**
 * The day's play counts come with the offers, so a player who is shown no offers needs that request too. Call it after
 * `useOffersOnFocus`, whose request sends an event and makes this one unnecessary.
 */
export function usePlayCountsOnFocus() {
  const dispatch = useAppDispatch()
  const { zuviGameEnabled } = useZuviGameExperiment()

  useAppStateAwareFocusEffect(
    useCallback(() => {
      if (zuviGameEnabled) void dispatch(getOffers())
    }, [dispatch, zuviGameEnabled]),
  )
}
