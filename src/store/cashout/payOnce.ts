import { createAction } from '@reduxjs/toolkit'
import { answerOf, ApiError } from '../../api/ApiError'
import { CASHOUT_IN_REVIEW, type CashoutInformation, type PastCashouts } from '../../api/records/cashout'
import { showFlash } from '../../utils/flash'
import { dollars } from '../../utils/points'
import { UserLeftError } from '../../utils/sameUser'
import { SECOND } from '../../utils/time'
import { readWithin, rejectAfter } from '../../utils/timeouts'
import type { AppThunk } from '../createAppAsyncThunk'
import type { RootState } from '../rootReducer'
import { fetchCashoutInformation, fetchCashoutLink, fetchPastCashouts } from './cashoutReads'
import { wasPayoutRefused } from './cashoutRules'
import { deleteNote, readNote, writeNote, type OpenPayout } from './payoutNote'

/** For a read that the payout can do without. */
const SIDE_STEP_TIMEOUT = 5 * SECOND

/** For the read without which no payout is sent. */
const FIRST_READ_TIMEOUT = 10 * SECOND

/** The `condition` of whatever sends or looks for a payout. */
export const unlessPayingOut = (_: unknown, { cashout }: RootState) => !cashout.isPayingOut

/** The outcome of a payout call whose response was lost. */
export type FoundPayout = { isInReview: boolean; link: string; points: number }

type Payout<Result> = {
  send(): Promise<Result>
  /**
   * "nextStep": the answer pays nothing and asks for a further step; "heldForNextStep": it has created a review that
   * waits for that step. "unclear": it does not say what became of the money.
   */
  kindOf(result: Result): 'final' | 'nextStep' | 'heldForNextStep' | 'unclear'
  found(payout: FoundPayout): Result
}

export const payingOut = createAction('cashout/payingOut')

/** With the points that were paid, or 0 if they could not be read. */
export const paidOut = createAction<number>('cashout/paidOut')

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

type Balance = Pick<CashoutInformation, 'points' | 'allTimePoints'>

const paidPointsOf = ({ points, allTimePoints }: Balance) => allTimePoints - points

const noteOf = ({ cashouts, cashoutReviews = [] }: PastCashouts, balance: Balance): OpenPayout => ({
  cashoutIds: cashouts.map(({ id }) => id),
  reviewIds: cashoutReviews.map(({ id }) => id),
  paidPoints: paidPointsOf(balance),
})

/** The past cash-outs after a payout call, and what it has paid where only that tells whether one of them is new. */
type PastSince = PastCashouts & { newlyPaid?: number }

const ifInTime = <Result>(read: Promise<Result>) => readWithin(SIDE_STEP_TIMEOUT, read)

function newPayout({ cashoutIds, reviewIds }: OpenPayout, past: PastSince | undefined) {
  const review = past?.cashoutReviews?.find(({ id }) => !reviewIds.includes(id))
  if (review) return { points: review.amount }
  const { cashouts = [], newlyPaid } = past ?? {}
  const cashout = cashouts.find(({ id, amount }) =>
    newlyPaid === undefined ? !cashoutIds.includes(id) : newlyPaid > 0 && -amount >= newlyPaid,
  )
  return cashout && { points: -cashout.amount, cashoutId: cashout.id }
}

async function findPayout(open: OpenPayout, past: PastSince | undefined): Promise<FoundPayout | undefined> {
  const payout = newPayout(open, past)
  if (!payout) return undefined
  const { points, cashoutId } = payout
  if (cashoutId === undefined) return { isInReview: true, link: '', points }
  return { isInReview: false, link: (await ifInTime(fetchCashoutLink(cashoutId))) ?? '', points }
}

/**
 * The past cash-outs, to be compared with those before the payout. Once there are some, an answer without any tells
 * nothing, and fails. If there were none, the server may have left them out, and what it lists now may be old.
 */
async function readSince(open: OpenPayout | undefined): Promise<PastSince> {
  const past = await fetchPastCashouts()
  if (!open) return past
  const [hadSome, hasSome] = [open.cashoutIds, past.cashouts].map((list) => list.length > 0)
  if (hadSome === hasSome) return past
  if (hadSome) throw new ApiError('The past cash-outs are missing')
  if (open.paidPoints === undefined) return past
  const newlyPaid = paidPointsOf(await fetchCashoutInformation()) - open.paidPoints
  // Again: the payout may have been made only after the first read.
  return { ...(await fetchPastCashouts()), newlyPaid }
}

/** Looks for a cash-out or review that the noted call has created. Rejects if the past cash-outs cannot be read. */
export const lookForOpenPayout = (): AppThunk<Promise<FoundPayout | undefined>> => async (dispatch) => {
  const open = await dispatch(readNote())
  return open && findPayout(open, await readPast(open, SIDE_STEP_TIMEOUT))
}

const readPast = (open: OpenPayout | undefined, ms: number) =>
  rejectAfter(ms, readSince(open), () => new ApiError('The past cash-outs could not be read'))

async function readBeforePayout(earlier: OpenPayout | undefined) {
  try {
    return await Promise.all([readPast(earlier, FIRST_READ_TIMEOUT), ifInTime(fetchCashoutInformation())])
  } catch {
    // Without its status: a 404 here says nothing about the user's code.
    throw new ApiError('The past cash-outs could not be read')
  }
}

/**
 * Sends a payout call, unless an earlier one without a response turns out to have paid. Sends nothing if the past
 * cash-outs cannot be read or the note cannot be stored: without them a lost response could not be resolved.
 * The page that shows the outcome deletes the note.
 */
export const payOnce =
  <Result>({ send, kindOf, found }: Payout<Result>): AppThunk<Promise<Result>> =>
  async (dispatch, getState) => {
    function endWith(payout: FoundPayout) {
      dispatch(paidOut(payout.points))
      return found(payout)
    }

    const { auth, cashout } = getState()
    const wasOpen = cashout.isPayoutOpen
    const earlier = await dispatch(readNote())
    const [past, information] = await readBeforePayout(earlier)
    const paidEarlier = earlier && (await findPayout(earlier, past))
    if (paidEarlier) return endWith(paidEarlier)
    const known = { ...past, cashouts: [...cashout.previousCashouts, ...past.cashouts] }
    const open = earlier ?? noteOf(known, information ?? auth.currentUser)
    if (!earlier) await dispatch(writeNote(open))

    dispatch(payingOut())
    let result: Result
    try {
      result = await send()
    } catch (failure) {
      if (failure instanceof UserLeftError) throw failure
      // The code was accepted and the face check follows: a review that appears now is no outcome yet.
      if (answerOf(failure)?.data.errorMsg === CASHOUT_IN_REVIEW) {
        dispatch(deleteNote())
        throw failure
      }
      // Check after a rejection too: a code is rejected once it has paid, and the phone's network layer can resend a
      // request by itself.
      const [pastNow, informationNow] = await Promise.all([
        ifInTime(readSince(open)),
        ifInTime(fetchCashoutInformation()),
      ])
      const paid = await findPayout(open, pastNow)
      if (paid) return endWith(paid)
      // The note stays in any case: if the payout is listed only later, the next press or code request finds it.
      const hasBalanceDropped = !!information && !!informationNow && informationNow.points < information.points
      // The earlier call has taken the balance, and is not listed yet.
      const isBalanceGone = !!earlier && !!informationNow && informationNow.points < informationNow.cashoutLimit
      const mayHavePaid = !pastNow || hasBalanceDropped || isBalanceGone
      if (wasOpen || mayHavePaid || !wasPayoutRefused(failure)) dispatch(payoutLeftOpen())
      throw mayHavePaid && wasPayoutRefused(failure) ? new UnconfirmedRefusal(failure) : failure
    }

    const kind = kindOf(result)
    if (kind === 'unclear') {
      const paid = await findPayout(open, await ifInTime(readSince(open)))
      if (paid) return endWith(paid)
      dispatch(payoutLeftOpen())
    } else if (kind === 'final') {
      // The balance may have changed since it was read, or it could not be read.
      const paid = newPayout(open, await ifInTime(readSince(open)))
      dispatch(paidOut(paid?.points ?? information?.points ?? 0))
    } else if (kind === 'heldForNextStep' || !earlier) {
      // A response that pays nothing applies only to its own call: the earlier one may still be in progress.
      dispatch(deleteNote())
    }
    return result
  }

/**
 * Runs before a new code is requested. If an unanswered call has taken the balance, returns its payout: the user is
 * retrying that same cash-out. With enough points for a new one, renews the note instead, so that existing cash-outs
 * are not mistaken for the result of the new one.
 */
export const findPayoutOrRenewNote = (): AppThunk<Promise<FoundPayout | undefined>> => async (dispatch) => {
  const open = await dispatch(readNote())
  if (!open) return undefined
  // In this order: a payout that arrives between the two reads has emptied the balance.
  const past = await readSince(open)
  const information = await fetchCashoutInformation()
  if (information.points < information.cashoutLimit)
    return (await findPayout(open, past)) ?? findPayout(open, await readSince(open))
  const earlier = newPayout(open, past)
  if (earlier) {
    const state = earlier.cashoutId === undefined ? 'is under review' : 'went through'
    showFlash({ type: 'success', message: `Your earlier cash out of ${dollars(earlier.points)} ${state}.` })
  }
  await dispatch(writeNote(noteOf(past, information)))
  return undefined
}
