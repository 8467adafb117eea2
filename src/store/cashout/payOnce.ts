import { createAction } from '@reduxjs/toolkit'
import { wasRefused } from '../../api/ApiError'
import type { PastCashouts } from '../../api/records/cashout'
import { KeyValueStore } from '../../native/KeyValueStore'
import { isRecord, parseJson } from '../../utils/records'
import { forSameUser } from '../../utils/sameUser'
import type { AppThunk } from '../createAppAsyncThunk'
import type { RootState } from '../rootReducer'
import { fetchCashoutInformation, fetchCashoutLink, fetchPastCashouts } from './cashoutReads'
import { cashoutAmount } from './cashoutRules'

/**
 * A payout call without an answer, noted as the cash-outs and reviews that stood before it. The note is written before
 * the call and outlives the app and a log-out, because either can cut the call off.
 */
type OpenPayout = { cashoutIds: number[]; reviewIds: number[] }

/** What became of a payout call whose answer was lost. */
type FoundPayout = { isInReview: boolean; link: string; points: number }

type Payout<Result> = { send(): Promise<Result>; found(payout: FoundPayout): Result }

export const payingOut = createAction<number>('cashout/payingOut')

function noteOf({ auth }: RootState) {
  const key = `openPayout:${auth.currentUser.id}`
  return {
    async read() {
      const open = parseJson(await forSameUser(KeyValueStore.get(key)))
      const isWhole = isRecord(open) && Array.isArray(open.cashoutIds) && Array.isArray(open.reviewIds)
      return isWhole ? (open as OpenPayout) : undefined
    },
    write: (open: OpenPayout) => forSameUser(KeyValueStore.set(key, JSON.stringify(open))),
    remove: () => forSameUser(KeyValueStore.remove(key)),
  }
}

const idsOf = ({ cashouts, cashoutReviews = [] }: PastCashouts): OpenPayout => ({
  cashoutIds: cashouts.map(({ id }) => id),
  reviewIds: cashoutReviews.map(({ id }) => id),
})

async function findPayout(open: OpenPayout, past: PastCashouts): Promise<FoundPayout | undefined> {
  const review = past.cashoutReviews?.find(({ id }) => !open.reviewIds.includes(id))
  if (review) return { isInReview: true, link: '', points: review.amount }
  const cashout = past.cashouts.find(({ id }) => !open.cashoutIds.includes(id))
  return (
    cashout && {
      isInReview: false,
      link: (await forSameUser(fetchCashoutLink(cashout.id))) ?? '',
      points: -cashout.amount,
    }
  )
}

/**
 * Sends a payout call, unless an earlier one that got no answer turns out to have paid. Sends nothing when the past
 * cash-outs cannot be read or the note cannot be kept: without them nobody could tell afterwards.
 */
export const payOnce =
  <Result>({ send, found }: Payout<Result>): AppThunk<Promise<Result>> =>
  async (dispatch, getState) => {
    const note = noteOf(getState())
    // The outcome is known by then, and trouble with the storage must not hide it.
    const close = () => void note.remove().catch(() => {})
    const open = await note.read()
    const past = await fetchPastCashouts()
    const earlier = open && (await findPayout(open, past))
    if (!open) await note.write(idsOf(past))

    dispatch(payingOut(earlier?.points ?? cashoutAmount(getState())))
    try {
      const result = earlier ? found(earlier) : await send()
      close()
      return result
    } catch (failure) {
      // A refusal speaks only for its own call: the earlier one may still be under way.
      if (wasRefused(failure) && !open) close()
      throw failure
    }
  }

/**
 * Before a new code is asked for. If the balance is enough for a cash-out, the unanswered call paid nothing or paid
 * long ago, and it must not be taken for the success of the one that begins now.
 */
export async function forgetBygonePayout(state: RootState) {
  const note = noteOf(state)
  if (!(await note.read())) return
  const { points, cashoutLimit, hasExistingCashoutReview } = await fetchCashoutInformation()
  if (points >= cashoutLimit && !hasExistingCashoutReview) await note.remove()
}
