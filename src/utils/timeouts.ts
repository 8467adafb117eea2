import { forSameUser, UserLeftError } from './sameUser'

// A request to our server has a timeout already: `api/requestTimeout.ts` aborts it with an `ApiError`.

/** Resolves with `undefined` if the work takes longer than `ms`. An earlier failure still rejects. */
export function waitAtMost<Result>(ms: number, work: Promise<Result>): Promise<Result | undefined> {
  return new Promise((resolve, reject) => {
    const timer = setTimeout(resolve, ms, undefined)
    work.then(resolve, reject).finally(() => clearTimeout(timer))
  })
}

/** Rejects with `makeError()` if the work takes longer than `ms`, and at once when the user logs out. */
export async function rejectAfter<Result>(ms: number, work: Promise<Result>, makeError: () => Error): Promise<Result> {
  let timer: ReturnType<typeof setTimeout> | undefined
  const timeout = new Promise<never>((_, reject) => (timer = setTimeout(() => reject(makeError()), ms)))
  try {
    return await forSameUser(Promise.race([work, timeout]))
  } finally {
    clearTimeout(timer)
  }
}

/** For a read that the next step can do without. Rejects only at a log-out, so that no step runs after one. */
export const readWithin = <Result>(ms: number, read: Promise<Result>) =>
  forSameUser(waitAtMost(ms, read)).catch((failure: unknown) => {
    if (failure instanceof UserLeftError) throw failure
    return undefined
  })
