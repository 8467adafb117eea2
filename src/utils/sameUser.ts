// A session lasts until the user logs out, deletes their account or is cleared from the store.
let session = new AbortController()

/** Call it before an `await`; the returned function tells whether the same user is still signed in. */
export function sameUser(): () => boolean {
  const { signal } = session
  return () => !signal.aborted
}

/** Calls the listener when the current user logs out. Returns an unsubscribe function. */
export function whenUserLeaves(listener: () => void): () => void {
  const { signal } = session
  signal.addEventListener('abort', listener)
  return () => signal.removeEventListener('abort', listener)
}

/** The message of every failure that is only a log-out. Analytics drops an event that would report one. */
export const USER_LEFT = 'The user has left'

export class UserLeftError extends Error {
  constructor() {
    super(USER_LEFT)
  }
}

/** Awaits a partner call, but rejects as soon as the user logs out, so that later steps never run for the next user. */
export function forSameUser<Result>(work: Promise<Result>): Promise<Result> {
  return new Promise((resolve, reject) => {
    const stopListening = whenUserLeaves(() => reject(new UserLeftError()))
    work.then(resolve, reject).finally(stopListening)
  })
}

/** Only the store calls this. */
export function endUserSession() {
  const ended = session
  session = new AbortController()
  ended.abort()
}
