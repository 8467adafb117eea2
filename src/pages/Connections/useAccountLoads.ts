import { useNavigation } from '@react-navigation/native'
import { useEffect, useEffectEvent, useRef } from 'react'
import { useIsHealthOffered } from '../../hooks/experiments/useIsHealthOffered'
import { useLoad } from '../../hooks/useLoad'
import { usePullToRefresh } from '../../hooks/usePullToRefresh'
import { getLinkedChatGPTAccounts } from '../../store/chatGPT/chatGPTOperations'
import type { AppThunk } from '../../store/createAppAsyncThunk'
import { getLinkedEmailAccounts } from '../../store/emailAccounts/emailAccountsOperations'
import { retried } from '../../store/freshFetch'
import { getHealthSources } from '../../store/health/healthOperations'
import { useAppDispatch, useAppSelector } from '../../store/hooks'
import { getLinkedAccounts } from '../../store/linkedAccount/cards/cardOperations'
import { getTasks } from '../../store/task/taskOperations'

/** Ends with the fetch of the cards. Only its failure opens the "Error" dialog, and not over another page. */
const fetchLinks =
  (isInFront: boolean): AppThunk<Promise<unknown>> =>
  (dispatch) => {
    const cards = dispatch(isInFront ? getLinkedAccounts() : retried(getLinkedAccounts()))
    void dispatch(getLinkedEmailAccounts())
    void dispatch(getHealthSources())
    void dispatch(getLinkedChatGPTAccounts())
    return cards
  }

/** Fetches what the Accounts tab shows again whenever the user's points change. Each list fetches itself at a focus. */
export function useAccountLoads(isNewPage: boolean) {
  const dispatch = useAppDispatch()
  const navigation = useNavigation()
  const points = useAppSelector((state) => state.auth.currentUser.points)
  const pendingPoints = useAppSelector((state) => state.task.pendingPoints)
  const isInFront = useEffectEvent(() => navigation.isFocused())
  const isFirst = useRef(true)

  // What the layout does not list still counts as a connection, and may need a repair.
  useLoad(getLinkedChatGPTAccounts, { enabled: !isNewPage })
  useLoad(getHealthSources, { enabled: !useIsHealthOffered() })
  useEffect(() => {
    void dispatch(getTasks())
    if (!isFirst.current) void dispatch(fetchLinks(isInFront()))
    isFirst.current = false
  }, [dispatch, points, pendingPoints])

  return usePullToRefresh(() => dispatch(fetchLinks(true)))
}
