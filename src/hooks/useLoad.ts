import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useMemo, useSyncExternalStore } from 'react'
import { awaitRead, type ReadOperation } from '../store/awaitRead'
import { useAppDispatch } from '../store/hooks'
import { onRunOf } from '../store/latestRuns'
import { whenUserLeaves } from '../utils/sameUser'
import { runWhileActive } from './appStateEffects'
import { createLoader, type LoadState } from './loader'

export type Load<Data = unknown> = LoadState<Data> & {
  /** Sends a request now, whatever the request window says: for "Try again" and pull to refresh. Never rejects. */
  retry: () => Promise<unknown>
}

type Options = {
  /** Loaded data is fetched again at each focus, each return to the app and each new day, unless this is "never". */
  refetch?: 'never'
  /** While false, nothing is requested. */
  enabled?: boolean
}

/**
 * Runs a read when the page gets the focus, keeps it current, and retries with growing gaps while the page is in front.
 * `argument` must be plain JSON; a different one starts again from "loading". Render the result with `LoadView`.
 */
export function useLoad<Data, Argument = undefined>(
  operation: ReadOperation<Data, Argument>,
  ...[options]: undefined extends Argument
    ? [(Options & { argument?: NoInfer<Argument> })?]
    : [Options & { argument: NoInfer<Argument> }]
): Load<Data> {
  const { refetch, enabled = true, argument } = options ?? {}
  const dispatch = useAppDispatch()
  const key = JSON.stringify({ argument })
  const hasArgument = argument !== undefined
  const loader = useMemo(() => {
    const { argument } = JSON.parse(key) as { argument: Argument }
    return createLoader((kind) => dispatch(awaitRead(operation, argument, kind)))
  }, [dispatch, operation, key])

  useFocusEffect(
    useCallback(() => {
      if (!enabled) return
      const stop = runWhileActive(
        () => {
          loader.resume({ refetch: refetch !== 'never' })
          return loader.pause
        },
        { eachDay: true },
      )
      const stopListening = whenUserLeaves(stop)
      // A correcting fetch or a pull to refresh that fails is shown and retried too.
      const stopFollowing = onRunOf(operation.typePrefix, (run) => hasArgument || loader.follow(run as Promise<Data>))
      return () => {
        stopListening()
        stopFollowing()
        stop()
      }
    }, [loader, operation, hasArgument, enabled, refetch]),
  )

  const state = useSyncExternalStore(loader.subscribe, loader.getState)
  return useMemo(() => ({ ...state, retry: loader.retry }), [state, loader])
}
