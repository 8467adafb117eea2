import { useFocusEffect, useIsFocused } from '@react-navigation/native'
import { useCallback, useEffect, useMemo, useRef, useState } from 'react'
import { SECOND } from '../utils/time'

const SLOW_AFTER = 10 * SECOND
const retryGap = (failures: number) => Math.min(2 ** failures, 30) * SECOND

/** What started a request. */
type Reason = 'focus' | 'pull' | 'more'

export type Paging = Omit<ReturnType<typeof usePaging>, 'rows'>

/**
 * Loads a list page by page, from page 1, for `PagedList`. `fetchPage` must be stable (`useCallback`).
 * A page that fails or is empty changes no rows and is requested again, so no page is ever skipped.
 * `onFocus` says which page each focus reloads: the first, which drops the others, or the last one loaded.
 */
export function usePaging<Row>(fetchPage: (page: number) => Promise<Row[]>, onFocus: 'first' | 'last' = 'first') {
  const [pages, setPages] = useState<Row[][]>([])
  const [loading, setLoading] = useState<Reason | undefined>('focus')
  const [isSlow, setSlow] = useState(false)
  const [failure, setFailure] = useState<{ page: number; count: number }>()
  const [wasEmpty, setWasEmpty] = useState(false)
  const running = useRef<unknown>(undefined)
  const lastPage = useRef(0)

  const load = useCallback(
    async (page: number, reason: Reason) => {
      const request = fetchPage(page).catch(() => undefined)
      running.current = request
      setLoading(reason)
      const rows = await request
      // A focus or a pull has restarted the list since.
      if (running.current !== request) return
      running.current = undefined
      setLoading(undefined)
      setSlow(false)
      setFailure((last) => (rows ? undefined : { page, count: (last?.count ?? 0) + 1 }))
      setWasEmpty(rows?.length === 0)
      if (!rows?.length) return
      lastPage.current = page
      setPages((loaded) => [...loaded.slice(0, page - 1), rows])
    },
    [fetchPage],
  )

  useFocusEffect(useCallback(() => void load(onFocus === 'last' ? lastPage.current || 1 : 1, 'focus'), [load, onFocus]))

  const isFocused = useIsFocused()
  useEffect(() => {
    if (!isFocused || !(loading || failure)) return
    const timer = loading
      ? setTimeout(setSlow, SLOW_AFTER, true)
      : failure && setTimeout(() => void load(failure.page, 'more'), retryGap(failure.count))
    return () => clearTimeout(timer)
  }, [isFocused, loading, failure, load])

  return {
    rows: useMemo(() => pages.flat(), [pages]),
    loading,
    hasFailed: isSlow || failure !== undefined,
    /** The last response had rows, and no request is running. */
    mayHaveMore: !loading && !failure && !wasEmpty,
    refresh: () => load(1, 'pull'),
    loadMore: useCallback(() => {
      if (!running.current) void load(failure?.page ?? lastPage.current + 1, 'more')
    }, [load, failure]),
  }
}
