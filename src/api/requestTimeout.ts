import { UserLeftError, whenUserLeaves } from '../utils/sameUser'
import { ApiError } from './ApiError'

type Limit = { ms: number; endsWithUser: boolean; endsWith?: AbortSignal }

const pending = new Set<(reason: Error) => void>()

/** For tests that restart the app in the same process: aborts the requests, as killing the app would. */
export function abortAllRequests() {
  for (const abort of pending) abort(new ApiError('The app was closed'))
}

/**
 * Runs the work until it settles, times out, its user logs out or `endsWith` is aborted. The work's signal then aborts any
 * further request.
 */
export function withRequestTimeout<Result>(
  { ms, endsWithUser, endsWith }: Limit,
  work: (signal: AbortSignal) => Promise<Result>,
) {
  return new Promise<Result>((resolve, reject) => {
    const running = new AbortController()
    const timer = setTimeout(() => abort(new ApiError(`No answer within ${ms / 1000} seconds`)), ms)
    const stopListening = endsWithUser ? whenUserLeaves(() => abort(new UserLeftError())) : undefined
    endsWith?.addEventListener('abort', () => abort(new ApiError('A newer request has replaced this one')))
    pending.add(abort)

    function cleanUp() {
      pending.delete(abort)
      clearTimeout(timer)
      stopListening?.()
    }
    function abort(reason: Error) {
      cleanUp()
      reject(reason)
      running.abort()
    }
    work(running.signal).then(resolve, reject).finally(cleanUp)
  })
}
