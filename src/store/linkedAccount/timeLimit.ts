import { forSameUser } from '../../utils/sameUser'
import { MINUTE, SECOND } from '../../utils/time'

const DEFAULT_MINUTES = 20

/** A time-out window of the app controls, in milliseconds. */
export const windowOf = (minutes: unknown) => (Number(minutes) > 0 ? Number(minutes) : DEFAULT_MINUTES) * MINUTE

export const secondsSince = (start: number) => (Date.now() - start) / SECOND

/** Waits for a partner until the time is up or the user leaves. What the partner answers later is ignored. */
export async function inTime<Result>(work: Promise<Result>, ms: number, timedOut: () => Error): Promise<Result> {
  let timer: ReturnType<typeof setTimeout> | undefined
  const limit = new Promise<never>((_, reject) => (timer = setTimeout(() => reject(timedOut()), ms)))
  try {
    return await forSameUser(Promise.race([work, limit]))
  } finally {
    clearTimeout(timer)
  }
}
