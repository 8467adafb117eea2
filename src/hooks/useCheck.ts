import { useCallback, useMemo, useSyncExternalStore } from 'react'
import { createLoader, type RequestKind } from './loader'
import { useAppStateAwareFocusEffect } from './useAppStateAwareFocusEffect'
import type { Load } from './useLoad'

/**
 * `useLoad` for what is more than one read, or what the phone or a partner answers: runs `check` at each focus and each
 * return to the app, and retries it. `check` must be stable (`useCallback`).
 */
export function useCheck<Data>(check: (kind: RequestKind) => Promise<Data>): Load<Data> {
  const loader = useMemo(() => createLoader(check), [check])
  useAppStateAwareFocusEffect(
    useCallback(() => {
      loader.resume({ refetch: true })
      return loader.pause
    }, [loader]),
  )
  const state = useSyncExternalStore(loader.subscribe, loader.getState)
  return useMemo(() => ({ ...state, retry: loader.retry }), [state, loader])
}
