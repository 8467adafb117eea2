import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useMemo, useSyncExternalStore } from 'react'
import { runWhileActive } from './appStateEffects'
import type { RequestKind } from './loader'
import { createPager } from './pager'

export type Paging = Omit<ReturnType<typeof usePaging>, 'rows'>

/**
 * Loads a list page by page, from page 1, for `PagedList`. `fetchPage` must be stable (`useCallback`), and hands the
 * kind of the request on to `awaitRead`.
 * A page that fails or is empty changes no rows and is requested again, so no page is ever skipped.
 * `onFocus` says which page each focus reloads: the first, which drops the others, or the last one loaded.
 */
export function usePaging<Row>(
  fetchPage: (page: number, kind: RequestKind) => Promise<Row[]>,
  onFocus: 'first' | 'last' = 'first',
) {
  const pager = useMemo(() => createPager(fetchPage), [fetchPage])

  useFocusEffect(
    useCallback(() => {
      let isReturnToApp = false
      return runWhileActive(() => {
        if (isReturnToApp) pager.resume()
        else pager.focus(onFocus)
        isReturnToApp = true
        return pager.pause
      })
    }, [pager, onFocus]),
  )

  const { refresh, retry, loadMore } = pager
  return { ...useSyncExternalStore(pager.subscribe, pager.getState), refresh, retry, loadMore }
}
