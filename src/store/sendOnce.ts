import { ApiError, messageOf, wasRefused } from '../api/ApiError'
import { isRecord } from '../utils/records'
import { UserLeftError } from '../utils/sameUser'
import { SECOND } from '../utils/time'
import { rejectAfter } from '../utils/timeouts'

const READ_TIMEOUT = 10 * SECOND

const OPEN = 'OutcomeOpen'

/** The call got no answer and may have worked, but the server does not show its result, or not yet. */
class OutcomeOpen extends Error {
  override name = OPEN
}

/** Pass what `sendOnce` or an operation's `unwrap()` rejected with, or the `error` of the action. */
export const isOutcomeOpen = (failure: unknown) => isRecord(failure) && failure.name === OPEN

/**
 * Sends a call that creates, links or pays. If its answer is lost, `find` reads from the server whether it worked, and
 * what it resolves with takes the answer's place. Otherwise the outcome is open: see `isOutcomeOpen`.
 * A refusal rejects as it is, and a log-out ends everything with a `UserLeftError`.
 */
export async function sendOnce<Answer>(
  send: () => Promise<Answer>,
  find: () => Promise<Answer | undefined>,
): Promise<Answer> {
  try {
    return await send()
  } catch (failure) {
    if (!(failure instanceof ApiError) || wasRefused(failure)) throw failure
    const found = await rejectAfter(READ_TIMEOUT, find(), () => failure).catch((unread: unknown) => {
      if (unread instanceof UserLeftError) throw unread
      return undefined
    })
    if (found !== undefined) return found
    throw new OutcomeOpen(messageOf(failure))
  }
}
