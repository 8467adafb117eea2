import { createListeners } from '../utils/listeners'
import { createLoader, type RequestKind } from './loader'

/** What started a request. */
type Reason = 'focus' | 'pull' | 'more'

/** The state behind `usePaging`, without React. Retries and timers are those of `createLoader`. */
export function createPager<Row>(fetchPage: (page: number, kind: RequestKind) => Promise<Row[]>) {
  const listeners = createListeners()
  let pages: Row[][] = []
  let requestedPage = 1
  const loader = createLoader(async (kind) => ({ page: requestedPage, rows: await fetchPage(requestedPage, kind) }))
  let state = {
    rows: [] as Row[],
    status: loader.getState().status,
    loading: 'focus' as Reason | undefined,
    /** The last response had rows, and no request is running. */
    mayHaveMore: false,
  }

  function update(change: Partial<typeof state>) {
    state = { ...state, ...change }
    listeners.notify()
  }

  loader.subscribe(() => {
    const { status, data } = loader.getState()
    if (status === 'loading' || status === 'slow') return update({ status })
    if (status === 'failed' || !data?.rows.length) return update({ status, loading: undefined })
    pages = [...pages.slice(0, data.page - 1), data.rows]
    update({ status, loading: undefined, rows: pages.flat(), mayHaveMore: true })
  })

  function begin(page: number, loading: Reason) {
    requestedPage = page
    update({ loading, mayHaveMore: false })
  }

  function load(page: number, reason: Reason) {
    begin(page, reason)
    return loader.retry()
  }

  return {
    getState: () => state,
    subscribe: listeners.subscribe,
    focus(reload: 'first' | 'last') {
      begin(reload === 'last' ? pages.length || 1 : 1, 'focus')
      loader.resume({ refetch: true })
    },
    resume: () => loader.resume({ refetch: state.loading !== undefined }),
    pause: loader.pause,
    refresh: () => load(1, 'pull'),
    retry: () => load(requestedPage, 'more'),
    loadMore() {
      if (!state.loading) void load(state.status === 'loaded' ? pages.length + 1 : requestedPage, 'more')
    },
  }
}
