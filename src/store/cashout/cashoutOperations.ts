import { analytics } from '../../analytics/analytics'
import { apiClient } from '../../api/apiClient'
import { answerOf } from '../../api/ApiError'
import {
  CASHOUT_IN_REVIEW,
  CashoutVerifyResult,
  EXISTING_PENDING_REVIEW,
  type CashoutMethod,
  type CashoutRecord,
} from '../../api/records/cashout'
import { samePage } from '../../utils/samePage'
import { getCurrentUser } from '../auth/authOperations'
import { createAppAsyncThunk, createCancellableAsyncThunk, type AppThunk } from '../createAppAsyncThunk'
import { fetchCashoutInformation, fetchCashoutLink, fetchPastCashouts } from './cashoutReads'
import { wasPayoutRefused } from './cashoutRules'
import {
  findPayoutOrRenewNote,
  lookForOpenPayout,
  payOnce,
  payoutFound,
  UnconfirmedRefusal,
  unlessPayingOut,
  type FoundPayout,
} from './payOnce'
import { NoteFailure } from './payoutNote'

const SERVICE_TEXT =
  "We're experiencing issues with cash outs currently. Contact us via the Help Center in the sidebar and we'll sort it out for you!"
const STORAGE_TEXT =
  "Your phone's storage seems to be full, so your cash out can't start. Please free some space, then try again."
const PENDING_REVIEW_TEXT =
  'You have a pending review in progress. Please wait for it to complete before cashing out again.'

/**
 * The rejection value of a payout call that got no response and may have paid. Its page explains this; no dialog opens.
 */
export const OUTCOME_OPEN = 'OUTCOME_OPEN'

type Verification = { method: CashoutMethod; verificationCode: string; receiver: string }

export const getCashoutInformation = createCancellableAsyncThunk('getCashoutInformation', fetchCashoutInformation, {
  secondsElapsedBetweenRequests: 10,
})

export const getCashouts = createAppAsyncThunk('getCashouts', fetchPastCashouts)

/** Fulfils with null if the link is unavailable. */
export const getTremendousCashoutLink = createAppAsyncThunk(
  'getTremendousCashoutLink',
  ({ cashoutId }: { cashoutId: CashoutRecord['id'] }) => fetchCashoutLink(cashoutId),
)

/** The payout has taken the points, and others may have been earned since. */
const reportFound =
  (payout: FoundPayout): AppThunk<FoundPayout> =>
  (dispatch) => {
    void dispatch(getCurrentUser())
    dispatch(payoutFound(payout))
    return payout
  }

/**
 * Has a code texted to the user, or fulfils with the payout that an earlier, unanswered call has made. Rejects with one
 * of the two review codes, or with a text for the user.
 */
export const send2FA = createAppAsyncThunk<FoundPayout | undefined, { method: CashoutMethod }>(
  'send2FA',
  async ({ method }, { dispatch, rejectWithValue }) => {
    const isHere = samePage()
    try {
      const payout = await dispatch(findPayoutOrRenewNote())
      if (payout) return dispatch(reportFound(payout))
      await apiClient.post('/cashout/send2FA', { method })
    } catch (failure) {
      if (!isHere()) throw failure
      if (failure instanceof NoteFailure) return rejectWithValue(STORAGE_TEXT)
      const { errorMsg, message } = answerOf(failure)?.data ?? {}
      const isReviewCode = errorMsg === CASHOUT_IN_REVIEW || errorMsg === EXISTING_PENDING_REVIEW
      return rejectWithValue(isReviewCode ? errorMsg : message || SERVICE_TEXT)
    }
  },
)

async function verifyCode(verification: Verification): Promise<CashoutVerifyResult> {
  const { data } = await apiClient.post('/cashout/verify2FAWithFacetec', verification, { schema: CashoutVerifyResult })
  return data
}

function verificationFailure(failure: unknown): string {
  if (failure instanceof NoteFailure) return STORAGE_TEXT
  const { status, data } = answerOf(failure) ?? {}
  if (status === 404) return 'Incorrect verification code'
  if (data?.errorMsg === CASHOUT_IN_REVIEW) return CASHOUT_IN_REVIEW
  if (data?.errorMsg === EXISTING_PENDING_REVIEW) return PENDING_REVIEW_TEXT
  return data?.message || SERVICE_TEXT
}

/** Pays out, unless the server asks for a face check. Skipped while a payout call runs. */
export const verify2FAWithFacetec = createAppAsyncThunk<CashoutVerifyResult, Verification>(
  'verify2FAWithFacetec',
  async (verification, { dispatch, getState, rejectWithValue }) => {
    try {
      return await dispatch(
        payOnce({
          send: () => verifyCode(verification),
          kindOf: ({ facetecEnabled, isCashoutInReview }) =>
            !facetecEnabled ? 'final' : isCashoutInReview ? 'heldForNextStep' : 'nextStep',
          found: ({ isInReview, link }) => ({ facetecEnabled: false, isCashoutInReview: isInReview, link }),
        }),
      )
    } catch (failure) {
      const isUnconfirmed = failure instanceof UnconfirmedRefusal
      const { status, data } = answerOf(isUnconfirmed ? failure.refusal : failure) ?? {}
      const error = JSON.stringify({ status, message: data?.message })
      analytics.trackWithProperties('Cashout Verification Error', { error })
      const isOpen = isUnconfirmed || (!wasPayoutRefused(failure) && getState().cashout.isPayoutOpen)
      return rejectWithValue(isOpen ? OUTCOME_OPEN : verificationFailure(failure))
    }
  },
  { condition: unlessPayingOut, changesBalance: true },
)

/**
 * Checks the outcome of a payout that the user has not seen, without sending one. Fulfils with undefined while it is
 * unknown. The page that shows it dispatches `deleteNote()`.
 */
export const findOpenPayout = createAppAsyncThunk<FoundPayout | undefined>(
  'findOpenPayout',
  async (_, { dispatch, getState }) => {
    const payout = await dispatch(lookForOpenPayout())
    // A press made meanwhile finds it too, and reports it instead.
    return payout && !getState().cashout.isPayingOut ? dispatch(reportFound(payout)) : undefined
  },
  { condition: unlessPayingOut },
)
