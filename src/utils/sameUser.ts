// A session lasts until the user logs out, deletes their account or is cleared from the store.
let session = new AbortController()

/** Take it before waiting for anything; afterwards it tells whether that user is still here. */
export function sameUser(): () => boolean {
  const { signal } = session
  return () => !signal.aborted
}

/** Calls the listener when the present user leaves. Returns a way to stop listening. */
export function whenUserLeaves(listener: () => void): () => void {
  const { signal } = session
  signal.addEventListener('abort', listener)
  return () => signal.removeEventListener('abort', listener)
}

export class UserLeftError extends Error {
  constructor() {
    super('The user has left')
  }
}

/** Waits for a partner, but fails the moment the user leaves, so that the steps after it never run for the next one. */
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
