import { isAnyOf, type Reducer } from '@reduxjs/toolkit'
import type { BankFeeSummary } from '../../api/records/bankFees'
import { logout } from '../auth/authOperations'
import { createSection } from '../createSection'
import { createPlaidLink, deletePlaidLink } from '../linkedAccount/cards/cardOperations'
import { getBankFeeSummary } from './bankFeesOperations'

export type BankFeesState = {
  allBankFeeData: BankFeeSummary[]
  /** Of the last fetch that worked; null once the linked cards have changed. */
  lastFetchDate: string | null
}

const initialState: BankFeesState = { allBankFeeData: [], lastFetchDate: null }

const section = createSection({
  name: 'bankFees',
  initialState,
  reducers: {},
  extraReducers(builder) {
    builder.addCase(getBankFeeSummary.fulfilled, (_, { payload }) => ({
      allBankFeeData: payload,
      lastFetchDate: new Date().toISOString(),
    }))
    builder.addCase(logout.fulfilled, () => initialState)
    // The fees are found among the purchases of the linked cards.
    builder.addMatcher(isAnyOf(createPlaidLink.fulfilled, deletePlaidLink.fulfilled), (state) => {
      state.lastFetchDate = null
    })
  },
})

export const bankFeesReducer: Reducer<BankFeesState> = section.reducer
