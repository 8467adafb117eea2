import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useRef } from 'react'
import { useIsHealthOffered } from '../../hooks/experiments/useIsHealthOffered'
import { useLoad } from '../../hooks/useLoad'
import { usePullToRefresh } from '../../hooks/usePullToRefresh'
import { getLinkedChatGPTAccounts } from '../../store/chatGPT/chatGPTOperations'
import type { AppThunk } from '../../store/createAppAsyncThunk'
import { getLinkedEmailAccounts } from '../../store/emailAccounts/emailAccountsOperations'
import { fresh } from '../../store/freshFetch'
import { getHealthSources } from '../../store/health/healthOperations'
import { useAppDispatch, useAppSelector } from '../../store/hooks'
import { getLinkedAccounts } from '../../store/linkedAccount/cards/cardOperations'
import { getPointsSystemMap } from '../../store/pointsSystem/pointsSystemOperations'
import { arePointsKnown } from '../../store/pointsSystem/pointsSystemRules'
import { getTasks } from '../../store/task/taskOperations'

/** Ends with the fetch of the cards. */
const fetchLinks = (): AppThunk<Promise<unknown>> => (dispatch) => {
  const cards = dispatch(getLinkedAccounts())
  void dispatch(fresh(getLinkedEmailAccounts()))
  void dispatch(fresh(getHealthSources()))
  void dispatch(getLinkedChatGPTAccounts())
  return cards
}

/**
 * Fetches what the Accounts tab shows again when the user's points have changed, but not before the tab is in front.
 * Each list fetches itself at a focus.
 */
export function useAccountLoads(isNewPage: boolean) {
  const dispatch = useAppDispatch()
  const balance = useAppSelector(({ auth, task }) => `${auth.currentUser.points} ${task.pendingPoints}`)
  const fetchedAt = useRef<string>(undefined)

  // What the layout does not list still counts as a connection, and may need a repair.
  useLoad(getLinkedChatGPTAccounts, { enabled: !isNewPage })
  useLoad(getHealthSources, { enabled: !useIsHealthOffered() })
  useLoad(getPointsSystemMap, { enabled: !useAppSelector(arePointsKnown) })
  useFocusEffect(
    useCallback(() => {
      if (fetchedAt.current === balance) return
      void dispatch(getTasks())
      if (fetchedAt.current !== undefined) void dispatch(fetchLinks())
      fetchedAt.current = balance
    }, [dispatch, balance]),
  )

  return usePullToRefresh(() => dispatch(fetchLinks()))
}
