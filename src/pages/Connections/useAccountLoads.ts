import { useEffect, useState } from 'react'
import { getLinkedChatGPTAccounts } from '../../store/chatGPT/chatGPTOperations'
import type { AppThunk } from '../../store/createAppAsyncThunk'
import { getLinkedEmailAccounts } from '../../store/emailAccounts/emailAccountsOperations'
import { getHealthSources } from '../../store/health/healthOperations'
import { useAppDispatch, useAppSelector } from '../../store/hooks'
import { getLinkedAccounts } from '../../store/linkedAccount/cardOperations'
import { getTasks } from '../../store/task/taskOperations'

/** Ends with the fetch of the cards, whose failure opens the "Error" dialog. The others fail silently. */
const fetchLinks: AppThunk<Promise<unknown>> = (dispatch) => {
  const cards = dispatch(getLinkedAccounts())
  void dispatch(getLinkedEmailAccounts())
  void dispatch(getHealthSources())
  void dispatch(getLinkedChatGPTAccounts())
  return cards
}

/** Fetches what the Accounts tab shows: at first, and whenever the layout or the user's points change. */
export function useAccountLoads(isNewPage: boolean) {
  const dispatch = useAppDispatch()
  const points = useAppSelector((state) => state.auth.currentUser.points)
  const pendingPoints = useAppSelector((state) => state.task.pendingPoints)
  const [refreshing, setRefreshing] = useState(false)

  useEffect(() => {
    void dispatch(getTasks())
    void dispatch(fetchLinks)
  }, [dispatch, isNewPage, points, pendingPoints])

  async function onRefresh() {
    setRefreshing(true)
    await dispatch(fetchLinks)
    setRefreshing(false)
  }

  return { refreshing, onRefresh }
}
