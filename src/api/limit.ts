import { UserLeftError, whenUserLeaves } from '../utils/sameUser'
import { ApiError } from './ApiError'

type Limit = { ms: number; endsWithUser: boolean }

/** Runs the work until it ends, its time is up or its user leaves. Then the signal tells it to send nothing more. */
export function within<Result>({ ms, endsWithUser }: Limit, work: (signal: AbortSignal) => Promise<Result>) {
  return new Promise<Result>((resolve, reject) => {
    const running = new AbortController()
    const timer = setTimeout(() => cutOff(new ApiError(`No answer within ${ms / 1000} seconds`)), ms)
    const stopListening = endsWithUser ? whenUserLeaves(() => cutOff(new UserLeftError())) : undefined

    function cleanUp() {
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
