import { useCallback } from 'react'
import { useZuviGameExperiment } from '../../../hooks/experiments/useZuviGameExperiment'
import { useAppStateAwareFocusEffect } from '../../../hooks/useAppStateAwareFocusEffect'
import { useAppDispatch } from '../../../store/hooks'
import { getPlayCounts } from '../../../store/zuviGame/zuviGameOperations'

/**
 * Keeps the day's play counts current for a player who is shown no offers. Call it after `useOffersOnFocus`: when that
 * fetches, this request is skipped.
 */
export function usePlayCountsOnFocus() {
  const dispatch = useAppDispatch()
  const { zuviGameEnabled } = useZuviGameExperiment()

  useAppStateAwareFocusEffect(
    useCallback(() => {
      if (zuviGameEnabled) void dispatch(getPlayCounts())
    }, [dispatch, zuviGameEnabled]),
  )
}
