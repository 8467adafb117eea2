import { useCallback } from 'react'
import { useBriefly } from '../../hooks/useBriefly'
import { useIsAwaited } from '../../hooks/useIsAwaited'
import { useLoad } from '../../hooks/useLoad'
import { usePaging } from '../../hooks/usePaging'
import { getPendingCashbackList } from '../../store/cashback/cashbackOperations'
import { getCashoutInformation, getCashouts } from '../../store/cashout/cashoutOperations'
import { useAppDispatch, useAppSelector } from '../../store/hooks'
import { getAllTasks, getPendingTasks } from '../../store/task/taskOperations'
import { sameUser } from '../../utils/sameUser'

/**
 * Refetches everything on the earnings page at each focus, and pages through the history. On a first visit its lists
 * wait for each other briefly, and "none" waits for all of them.
 */
export function useEarningsData() {
  const dispatch = useAppDispatch()
  // Read from the store, so that the rows of the last visit show while page 1 loads.
  const rows = useAppSelector((state) => state.task.history.rows)
  const paging = usePaging(useCallback(async (page) => (await dispatch(getAllTasks(page)).unwrap()).tasks, [dispatch]))

  const awaitsCashbacks = useIsAwaited(getPendingCashbackList, { refetch: true })
  const awaitsCashouts = useIsAwaited(getCashouts, { refetch: true })
  useLoad(getCashoutInformation)
  const awaitsPendingTasks = useIsAwaited(getPendingTasks, { refetch: true })
  const isAwaited = awaitsCashbacks || awaitsCashouts || awaitsPendingTasks
  // Each list would push down those below it, under the finger.
  const isOpening = useBriefly(isAwaited)

  async function refresh() {
    const same = sameUser()
    void paging.refresh()
    await dispatch(getPendingCashbackList())
    if (same()) await dispatch(getPendingTasks())
    if (same()) void dispatch(getCashoutInformation())
  }

  const shown = isOpening ? [] : rows
  const isLoading = isAwaited && shown.length === 0
  return {
    isOpening,
    rows: shown,
    paging: { ...paging, loading: isLoading ? ('focus' as const) : paging.loading, refresh },
  }
}
