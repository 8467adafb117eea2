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

/** The timeout of each step before and after the payout call. */
const SIDE_STEP_TIMEOUT = 5 * SECOND

/**
 * Marks a payout call without a response, by listing the cash-outs and reviews that existed before it. This note is
 * written before the call and survives a restart and a log-out, because either can interrupt the call.
 */
type OpenPayout = Record<'cashoutIds' | 'reviewIds', (number | string)[]>

/** The outcome of a payout call whose response was lost. */
export type FoundPayout = { isInReview: boolean; link: string; points: number }

type Payout<Result> = {
  send(): Promise<Result>
  /** "nextStep": the answer pays nothing and asks for a further step. "unclear": it does not say what became of the money. */
  kindOf(result: Result): 'final' | 'nextStep' | 'unclear'
  found(payout: FoundPayout): Result
}

/** With the points that are paid. */
export const payingOut = createAction<number>('cashout/payingOut')

/** The call may have paid, but it is not in the past cash-outs yet. */
export const payoutLeftOpen = createAction('cashout/payoutLeftOpen')

/** The outcome of an open payout has turned up without a new payout call. */
export const payoutFound = createAction<FoundPayout>('cashout/payoutFound')

/** The call was refused, but it may have paid: the past cash-outs cannot be read, or the balance has dropped. */
export class UnconfirmedRefusal extends Error {
  constructor(readonly refusal: unknown) {
    super('The refusal of the payout could not be confirmed')
  }
}

/** The user cannot leave the page meanwhile, so storage calls get a timeout too. */
const stored = <Result>(work: Promise<Result>) =>
  withRequestTimeout({ ms: SIDE_STEP_TIMEOUT, endsWithUser: true }, () => work)

function noteOf({ auth }: RootState) {
  const key = `openPayout:${auth.currentUser.id}`
  return {
    async read() {
      const open = parseJson(await stored(KeyValueStore.get(key)))
      const isWhole = isRecord(open) && Array.isArray(open.cashoutIds) && Array.isArray(open.reviewIds)
      return isWhole ? (open as OpenPayout) : undefined
    },
    write: (open: OpenPayout) => stored(KeyValueStore.set(key, JSON.stringify(open))),
    /** Never fails: the outcome is known by then, and a storage error must not hide it. */
    close: () => void stored(KeyValueStore.remove(key)).catch(() => {}),
  }
}

const idsOf = ({ cashouts, cashoutReviews = [] }: PastCashouts): OpenPayout => ({
  cashoutIds: cashouts.map(({ id }) => id),
  reviewIds: cashoutReviews.map(({ id }) => id),
})

/** An optional read. It rejects only on log-out, so that no later step runs after one. */
const ifInTime = <Result>(read: Promise<Result>) =>
  waitAtMost(SIDE_STEP_TIMEOUT, read).catch((failure: unknown) => {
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

/** Once its outcome is shown, a note must go, or a later cash-out would end on that outcome again. */
export const closeOpenPayout =
  (payout: FoundPayout): AppThunk<FoundPayout> =>
  (dispatch, getState) => {
    noteOf(getState()).close()
    dispatch(payoutFound(payout))
    return payout
  }

/** Looks for a cash-out or review that the noted call has created. */
export async function lookForOpenPayout(state: RootState) {
  const open = await noteOf(state).read()
  return open && findPayout(open, await ifInTime(fetchPastCashouts()))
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
 * Sends a payout call, unless an earlier one without a response turns out to have paid. Sends nothing if the past
 * cash-outs cannot be read or the note cannot be stored: without them a lost response could not be resolved.
 */
export const payOnce =
  <Result>({ send, kindOf, found }: Payout<Result>): AppThunk<Promise<Result>> =>
  async (dispatch, getState) => {
    const note = noteOf(getState())
    function endWith(payout: FoundPayout) {
      dispatch(payingOut(payout.points))
      note.close()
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
    let result: Result
    try {
      result = await send()
    } catch (failure) {
      if (failure instanceof UserLeftError) throw failure
      // The code was accepted and the face check follows: a review that appears now is no outcome yet.
      if (answerOf(failure)?.data.errorMsg === CASHOUT_IN_REVIEW) {
        note.close()
        throw failure
      }
      // Check after a rejection too: a code is rejected once it has paid, and the phone's network layer can resend a
      // request by itself.
      const [pastNow, informationNow] = await Promise.all([
        ifInTime(fetchPastCashouts()),
        ifInTime(fetchCashoutInformation()),
      ])
      const paid = await findPayout(open, pastNow)
      if (paid) return endWith(paid)
      // The note stays in any case: if the payout is listed only later, the next press or code request finds it.
      const hasBalanceDropped = !!information && !!informationNow && informationNow.points < information.points
      const mayHavePaid = !pastNow || hasBalanceDropped
      if (wasOpen || mayHavePaid || !wasRefused(failure)) dispatch(payoutLeftOpen())
      throw mayHavePaid && wasRefused(failure) ? new UnconfirmedRefusal(failure) : failure
    }

    const kind = kindOf(result)
    if (kind === 'unclear') {
      const paid = await findPayout(open, await ifInTime(fetchPastCashouts()))
      if (paid) return endWith(paid)
      dispatch(payoutLeftOpen())
    } else if (kind === 'final' || !earlier) {
      // A response that pays nothing applies only to its own call: the earlier one may still be in progress.
      note.close()
    }
    return result
  }

/**
 * Runs before a new code is requested. If an unanswered call has taken the balance, returns its payout: the user is
 * retrying that same cash-out. With enough points for a new one, renews the note instead, so that existing cash-outs
 * are not mistaken for the result of the new one.
 */
export async function findPayoutOrRenewNote(state: RootState) {
  const note = noteOf(state)
  const open = await note.read()
  if (!open) return undefined
  // In this order: a payout that arrives between the two reads has emptied the balance.
  const past = await fetchPastCashouts()
  const { points, cashoutLimit } = await fetchCashoutInformation()
  if (points < cashoutLimit) return (await findPayout(open, past)) ?? findPayout(open, await fetchPastCashouts())
  await note.write(idsOf(past))
  return undefined
}
