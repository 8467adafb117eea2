import { createSlice, isAnyOf, type Reducer } from '@reduxjs/toolkit'
import {
  DEFAULT_CASHOUT_LIMIT,
  type CashoutInformation,
  type CashoutRecord,
  type CashoutReviewRecord,
} from '../../api/records/cashout'
import { getCurrentUser } from '../auth/authOperations'
import { claimTask, getAllTasks } from '../task/taskOperations'
import { getCashoutInformation, getCashouts, verify2FAWithFacetec } from './cashoutOperations'
import { runFacetecCheck } from './facetecOperations'
import { payingOut } from './payOnce'

export type CashoutState = CashoutInformation & {
  previousCashouts: CashoutRecord[]
  /** Absent until the past cash-outs have been fetched. */
  cashoutReviews?: CashoutReviewRecord[]
  isFetchingCashoutInfo: boolean
  /** `points` has been fetched, and no later word on the balance has come since. Pages read `cashoutAmount`. */
  isBalanceCurrent: boolean
  isPayingOut: boolean
  /** The amount of the last payout, for the success page: the balance is 0 by then. */
  payoutPoints: number
}

const initialState: CashoutState = {
  points: 0,
  allTimePoints: 0,
  email: '',
  phone: '',
  cashoutLimit: DEFAULT_CASHOUT_LIMIT,
  previousCashouts: [],
  hasExistingCashoutReview: false,
  isFetchingCashoutInfo: false,
  isBalanceCurrent: false,
  isPayingOut: false,
  payoutPoints: 0,
}

const section = createSlice({
  name: 'cashout',
  initialState,
  reducers: {},
  extraReducers(builder) {
    builder.addCase(getCashoutInformation.pending, (state) => ({ ...state, isFetchingCashoutInfo: true }))
    builder.addCase(getCashoutInformation.rejected, (state) => ({ ...state, isFetchingCashoutInfo: false }))
    builder.addCase(getCashoutInformation.fulfilled, (state, { payload }) => ({
      ...state,
      ...payload,
      isFetchingCashoutInfo: false,
      isBalanceCurrent: true,
    }))

    builder.addCase(getCashouts.fulfilled, (state, { payload }) => {
      state.previousCashouts = payload.cashouts
      state.cashoutReviews = payload.cashoutReviews
    })

    builder.addCase(payingOut, (state, { payload: points }) => ({ ...state, payoutPoints: points }))
    builder.addCase(verify2FAWithFacetec.fulfilled, (state, { payload }) => {
      if (payload.isCashoutInReview && !payload.facetecEnabled) state.hasExistingCashoutReview = true
    })
    builder.addCase(runFacetecCheck.fulfilled, (state, { payload }) => {
      if (payload.isInCashoutReview && !payload.shouldRetryFacetec) state.hasExistingCashoutReview = true
    })

    builder.addMatcher(isAnyOf(verify2FAWithFacetec.pending, runFacetecCheck.pending), (state) => {
      state.isPayingOut = true
    })
    builder.addMatcher(isAnyOf(verify2FAWithFacetec.settled, runFacetecCheck.settled), (state) => {
      state.isPayingOut = false
    })

    // The information is not fetched again for ten seconds, but a cash-out pays the balance of its own moment.
    builder.addMatcher(isAnyOf(claimTask.pending, getCurrentUser.fulfilled, getAllTasks.fulfilled), (state) => {
      state.isBalanceCurrent = false
    })
  },
})

export const cashoutReducer: Reducer<CashoutState> = section.reducer
