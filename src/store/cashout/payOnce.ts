import { createAction } from '@reduxjs/toolkit'
import { answerOf, ApiError, wasRefused } from '../../api/ApiError'
import { withRequestTimeout } from '../../api/requestTimeout'
import { CASHOUT_IN_REVIEW, type PastCashouts } from '../../api/records/cashout'
import { KeyValueStore } from '../../native/KeyValueStore'
import { isRecord, parseJson } from '../../utils/records'
import { UserLeftError } from '../../utils/sameUser'
import { SECOND } from '../../utils/time'
import { waitAtMost } from '../../utils/timeouts'
import type { AppThunk } from '../createAppAsyncThunk'
import type { RootState } from '../rootReducer'
import { fetchCashoutInformation, fetchCashoutLink, fetchPastCashouts } from './cashoutReads'
import { cashoutAmount } from './cashoutRules'

/** How long a person waits for each step beside the payout call. */
const SIDE_STEP_LIMIT = 5 * SECOND

/**
 * A payout call without an answer, noted as the cash-outs and reviews that stood before it. The note is written before
 * the call and outlives the app and a log-out, because either can cut the call off.
 */
type OpenPayout = Record<'cashoutIds' | 'reviewIds', (number | string)[]>

/** What became of a payout call whose answer was lost. */
export type FoundPayout = { isInReview: boolean; link: string; points: number }

type Payout<Result> = {
  send(): Promise<Result>
  /** False for an answer that only asks for a further step. */
  isFinal(result: Result): boolean
  found(payout: FoundPayout): Result
}

/** With the points that are paid. */
export const payingOut = createAction<number>('cashout/payingOut')

/** The call may have paid, and the past cash-outs have not told yet. */
export const payoutLeftOpen = createAction('cashout/payoutLeftOpen')

/** Its page cannot be left meanwhile, so the storage gets a limit too. */
const stored = <Result>(work: Promise<Result>) =>
  withRequestTimeout({ ms: SIDE_STEP_LIMIT, endsWithUser: true }, () => work)

function noteOf({ auth }: RootState) {
  const key = `openPayout:${auth.currentUser.id}`
  return {
    async read() {
      const open = parseJson(await stored(KeyValueStore.get(key)))
      const isWhole = isRecord(open) && Array.isArray(open.cashoutIds) && Array.isArray(open.reviewIds)
      return isWhole ? (open as OpenPayout) : undefined
    },
    write: (open: OpenPayout) => stored(KeyValueStore.set(key, JSON.stringify(open))),
    remove: () => stored(KeyValueStore.remove(key)),
  }
}

const idsOf = ({ cashouts, cashoutReviews = [] }: PastCashouts): OpenPayout => ({
  cashoutIds: cashouts.map(({ id }) => id),
  reviewIds: cashoutReviews.map(({ id }) => id),
})

/** A read that the payout can do without. Only a log-out makes it fail, so that nothing follows one. */
const ifInTime = <Result>(read: Promise<Result>) =>
  waitAtMost(SIDE_STEP_LIMIT, read).catch((failure: unknown) => {
    if (failure instanceof UserLeftError) throw failure
    return undefined
  })

async function findPayout(open: OpenPayout, past: PastCashouts | undefined): Promise<FoundPayout | undefined> {
  const review = past?.cashoutReviews?.find(({ id }) => !open.reviewIds.includes(id))
  if (review) return { isInReview: true, link: '', points: review.amount }
  const cashout = past?.cashouts.find(({ id }) => !open.cashoutIds.includes(id))
  if (!cashout) return undefined
  return { isInReview: false, link: (await ifInTime(fetchCashoutLink(cashout.id))) ?? '', points: -cashout.amount }
}

const lookAgain = async (open: OpenPayout) => findPayout(open, await ifInTime(fetchPastCashouts()))

/** What the noted call has paid or left in review, as far as that can be read now. */
export async function lookForOpenPayout(state: RootState) {
  const open = await noteOf(state).read()
  return open && lookAgain(open)
}

async function readBeforePayout() {
  try {
    return await Promise.all([fetchPastCashouts(), ifInTime(fetchCashoutInformation())])
  } catch {
    // Without its status: a 404 here says nothing about the user's code.
    throw new ApiError('The past cash-outs could not be read')
  }
}

/**
 * Sends a payout call, unless an earlier one that got no answer turns out to have paid. Sends nothing when the past
 * cash-outs cannot be read or the note cannot be kept: without them nobody could tell afterwards.
 */
export const payOnce =
  <Result>({ send, isFinal, found }: Payout<Result>): AppThunk<Promise<Result>> =>
  async (dispatch, getState) => {
    const note = noteOf(getState())
    // The outcome is known by then, and trouble with the storage must not hide it.
    const close = () => void note.remove().catch(() => {})
    function endWith(payout: FoundPayout) {
      dispatch(payingOut(payout.points))
      close()
      return found(payout)
    }

    const wasOpen = getState().cashout.isPayoutOpen
    const earlier = await note.read()
    const [past, information] = await readBeforePayout()
    const paidEarlier = earlier && (await findPayout(earlier, past))
    if (paidEarlier) return endWith(paidEarlier)
    const open = earlier ?? idsOf(past)
    if (!earlier) await note.write(open)

    dispatch(payingOut(information?.points || cashoutAmount(getState())))
    try {
      const result = await send()
      // An answer that pays nothing speaks only for its own call: the earlier one may still be under way.
      if (isFinal(result) || !earlier) close()
      return result
    } catch (failure) {
      if (failure instanceof UserLeftError) throw failure
      // The code was accepted and the face check follows: a review that appears now is no outcome yet.
      if (answerOf(failure)?.data.errorMsg === CASHOUT_IN_REVIEW) {
        close()
        throw failure
      }
      // After a refusal too: a code is refused once it has paid, and a phone's network layer can resend a call unasked.
      const paid = await lookAgain(open)
      if (paid) return endWith(paid)
      if (wasOpen || !wasRefused(failure)) dispatch(payoutLeftOpen())
      else if (!earlier) close()
      throw failure
    }
  }

/**
 * Before a new code is asked for. If the balance is enough for a cash-out, the unanswered call paid long ago or has not
 * paid so far. What stands by now must not be taken for the success of the cash-out that begins; what comes later is.
 */
export async function renewNote(state: RootState) {
  const note = noteOf(state)
  if (!(await note.read())) return
  // In this order: a payout that arrives between the two reads has emptied the balance.
  const past = await fetchPastCashouts()
  const { points, cashoutLimit, hasExistingCashoutReview } = await fetchCashoutInformation()
  if (points >= cashoutLimit && !hasExistingCashoutReview) await note.write(idsOf(past))
}
