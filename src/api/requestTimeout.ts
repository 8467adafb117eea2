import { UserLeftError, whenUserLeaves } from '../utils/sameUser'
import { ApiError } from './ApiError'

type Limit = { ms: number; endsWithUser: boolean }

const underWay = new Set<(reason: Error) => void>()

/** For tests that restart the app in the same process: aborts the requests, as killing the app would. */
export function abortAllRequests() {
  for (const cutOff of underWay) cutOff(new ApiError('The app was closed'))
}

/** Runs the work until it settles, times out or its user logs out. The signal then aborts any further request. */
export function withRequestTimeout<Result>(
  { ms, endsWithUser }: Limit,
  work: (signal: AbortSignal) => Promise<Result>,
) {
  return new Promise<Result>((resolve, reject) => {
    const running = new AbortController()
    const timer = setTimeout(() => cutOff(new ApiError(`No answer within ${ms / 1000} seconds`)), ms)
    const stopListening = endsWithUser ? whenUserLeaves(() => cutOff(new UserLeftError())) : undefined
    underWay.add(cutOff)

    function cleanUp() {
      underWay.delete(cutOff)
      clearTimeout(timer)
      stopListening?.()
    }
    function cutOff(reason: Error) {
      cleanUp()
      reject(reason)
      running.abort()
    }
    work(running.signal).then(resolve, reject).finally(cleanUp)
  })
}
