import { isAnyOf, type Reducer } from '@reduxjs/toolkit'
import type { CashoutInformation, CashoutRecord, CashoutReviewRecord } from '../../api/records/cashout'
import { DEFAULT_CASHOUT_LIMIT } from '../../api/records/defaults'
import { createSection } from '../createSection'
import { getCashoutInformation, getCashouts, send2FA, verify2FAWithFacetec } from './cashoutOperations'
import { runFacetecCheck } from './facetecOperations'
import { paidOut, payingOut, payoutFound, payoutLeftOpen } from './payOnce'
import { noteOutdated } from './payoutNote'

/** The balance is `currentUser.points`, even when GET /cashout brings it. */
export type CashoutState = Omit<CashoutInformation, 'points' | 'allTimePoints'> & {
  previousCashouts: CashoutRecord[]
  /** Absent until the past cash-outs have been fetched. */
  cashoutReviews?: CashoutReviewRecord[]
  isFetchingCashoutInfo: boolean
  isPayingOut: boolean
  /** The last payout call may have paid or not. */
  isPayoutOpen: boolean
  /** The amount of the last payout, for the success page: the balance is 0 by then. 0 while it is unknown. */
  payoutPoints: number
  /** See `payoutNote.ts`. */
  isNoteOutdated: boolean
}

const initialState: CashoutState = {
  email: '',
  phone: '',
  cashoutLimit: DEFAULT_CASHOUT_LIMIT,
  previousCashouts: [],
  hasExistingCashoutReview: false,
  isFetchingCashoutInfo: false,
  isPayingOut: false,
  isPayoutOpen: false,
  payoutPoints: 0,
  isNoteOutdated: false,
}

const section = createSection({
  name: 'cashout',
  initialState,
  reducers: {},
  extraReducers(builder) {
    builder.addCase(getCashoutInformation.pending, (state) => ({ ...state, isFetchingCashoutInfo: true }))
    builder.addCase(getCashoutInformation.rejected, (state) => ({ ...state, isFetchingCashoutInfo: false }))
    builder.addCase(getCashoutInformation.fulfilled, (state, { payload }) => {
      const { email, phone, cashoutLimit, hasExistingCashoutReview } = payload
      return { ...state, email, phone, cashoutLimit, hasExistingCashoutReview, isFetchingCashoutInfo: false }
    })

    builder.addCase(getCashouts.fulfilled, (state, { payload }) => {
      state.previousCashouts = payload.cashouts
      state.cashoutReviews = payload.cashoutReviews
    })

    builder.addCase(payingOut, (state) => ({ ...state, payoutPoints: 0, isPayoutOpen: false }))
    builder.addCase(paidOut, (state, { payload: payoutPoints }) => ({ ...state, payoutPoints, isPayoutOpen: false }))
    builder.addCase(noteOutdated, (state, { payload: isNoteOutdated }) => ({ ...state, isNoteOutdated }))
    builder.addCase(payoutLeftOpen, (state) => ({ ...state, isPayoutOpen: true }))
    builder.addCase(send2FA.fulfilled, (state) => ({ ...state, isPayoutOpen: false }))
    builder.addCase(payoutFound, (state, { payload }) => {
      state.isPayoutOpen = false
      state.payoutPoints = payload.points
      if (payload.isInReview) state.hasExistingCashoutReview = true
    })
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
  },
})

export const cashoutReducer: Reducer<CashoutState> = section.reducer
