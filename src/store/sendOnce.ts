import { answerOf, ApiError, wasRefused } from '../api/ApiError'
import { isRecord } from '../utils/records'
import { SECOND } from '../utils/time'
import { readWithin } from '../utils/timeouts'

const READ_TIMEOUT = 10 * SECOND

const OPEN = 'OutcomeOpen'

/** The call got no answer and may have worked, but the server does not show its result, or not yet. */
class OutcomeOpen extends Error {
  override name = OPEN
}

/** Pass what `sendOnce` or an operation's `unwrap()` rejected with, or the `error` of the action. */
export const isOutcomeOpen = (failure: unknown): failure is Error => isRecord(failure) && failure.name === OPEN

export const mayBeLinked = (what: string) =>
  `The connection was lost, and your ${what} may be linked already. Check your accounts before you try again.`

export const mayBeUnlinked = (what: string) =>
  `The connection was lost, and your ${what} may be unlinked already. Check your accounts before you try again.`

type Call<Answer> = {
  send: () => Promise<Answer>
  /** Reads from the server whether the call has worked, and resolves with what takes the place of its answer. */
  find: () => Promise<Answer | undefined>
  /**
   * The server refuses a call that reaches it twice, although the first one has worked. With this, `find` is asked after
   * a refusal too: only where it can tell a call that has worked from one that was really refused.
   */
  findAfterRefusal?: boolean
  /** What the user is told when the outcome stays open. The root modal shows it, whichever page is in front. */
  ifOpen?: string
}

/**
 * Sends a call that creates, links or pays, and settles a lost answer: either `find` finds the result, or this rejects
 * with an open outcome (`isOutcomeOpen`). An operation must let that error through. A refusal rejects as it is.
 */
export async function sendOnce<Answer>({ send, find, findAfterRefusal, ifOpen }: Call<Answer>): Promise<Answer> {
  try {
    return await send()
  } catch (failure) {
    const isRefused = wasRefused(failure)
    if (!(failure instanceof ApiError) || (isRefused && !findAfterRefusal)) throw failure
    const read = await readWithin(
      READ_TIMEOUT,
      find().then((found) => ({ found })),
    )
    if (read?.found !== undefined) return read.found
    throw read && isRefused ? failure : new OutcomeOpen(ifOpen)
  }
}

type Unlink = {
  send: () => Promise<unknown>
  /** Reads from the server whether the link is still there. */
  isLinked: () => Promise<boolean>
  /** Completes "your … may be unlinked already". */
  what: string
}

/** A 404 is no refusal: the first try may have ended the link, and only its answer was lost. */
function unlessGone(failure: unknown): never {
  throw answerOf(failure)?.status === 404 ? new ApiError('The link was not found') : failure
}

/** The same for a call that ends a link. It rejects as failed when the link is still there. */
export async function sendUnlink({ send, isLinked, what }: Unlink) {
  const isStillLinked = await sendOnce({
    send: () => send().then(() => false, unlessGone),
    find: isLinked,
    ifOpen: mayBeUnlinked(what),
  })
  if (isStillLinked) throw new Error('The link is still there')
}
