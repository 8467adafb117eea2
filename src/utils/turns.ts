import { sameUser, UserLeftError } from './sameUser'

/**
 * For calls that undo each other: each starts once the earlier ones have ended, because one that is repeated after a
 * lost answer could overtake the next. What still waits at a log-out is rejected.
 */
export function createTurns() {
  let latest: Promise<unknown> = Promise.resolve()
  return function inTurn<Result>(call: () => Promise<Result>): Promise<Result> {
    const same = sameUser()
    const turn = latest.then(() => {
      if (!same()) throw new UserLeftError()
      return call()
    })
    latest = turn.catch(() => {})
    return turn
  }
}
