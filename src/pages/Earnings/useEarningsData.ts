import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useRef, useState } from 'react'
import { getPendingCashbackList } from '../../store/cashback/cashbackOperations'
import { getCashoutInformation, getCashouts } from '../../store/cashout/cashoutOperations'
import { useAppDispatch, useAppSelector } from '../../store/hooks'
import { getAllTasks, getPendingTasks } from '../../store/task/taskOperations'
import { sameUser } from '../../utils/sameUser'

/** What the running fetch of the history was started by. */
type Loading = 'focus' | 'pull' | 'more'

/** Keeps all that the earnings page shows fresh, and pages through the history. */
export function useEarningsData() {
  const dispatch = useAppDispatch()
  const rows = useAppSelector((state) => state.task.history.rows)
  const lastPage = useAppSelector((state) => state.task.history.page)
  const [loading, setLoading] = useState<Loading | undefined>('focus')
  const [failedPage, setFailedPage] = useState<number>()
  const running = useRef<unknown>(undefined)
  const hasScrolled = useRef(false)

  const fetchPage = useCallback(
    async (page: number, reason: Loading) => {
      const request = dispatch(getAllTasks(page))
      running.current = request
      setLoading(reason)
      const answer = await request
      // A focus or a pull may have begun the list anew meanwhile.
      if (running.current !== request) return
      running.current = undefined
      setLoading(undefined)
      setFailedPage(getAllTasks.rejected.match(answer) ? page : undefined)
    },
    [dispatch],
  )

  useFocusEffect(
    useCallback(() => {
      void fetchPage(1, 'focus')
      void dispatch(getPendingCashbackList())
      void dispatch(getCashouts())
      void dispatch(getCashoutInformation())
      void dispatch(getPendingTasks())
    }, [dispatch, fetchPage]),
  )

  async function onRefresh() {
    const same = sameUser()
    void fetchPage(1, 'pull')
    await dispatch(getPendingCashbackList())
    if (same()) await dispatch(getPendingTasks())
    if (same()) void dispatch(getCashoutInformation())
  }

  function onScroll() {
    hasScrolled.current = true
  }

  // A list reports its end whenever its length changes near it: only the user's scrolling asks for more.
  function onEndReached() {
    if (!hasScrolled.current) return
    hasScrolled.current = false
    if (!running.current) void fetchPage(lastPage + 1, 'more')
  }

  /** Only while the last fetch has failed. */
  const retry = failedPage && !loading ? () => void fetchPage(failedPage, 'more') : undefined

  return { rows, loading, retry, onRefresh, onScroll, onEndReached }
}
