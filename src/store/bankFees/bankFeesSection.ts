import type { Reducer } from '@reduxjs/toolkit'
import type { BankFeeSummary } from '../../api/records/bankFees'
import { logout } from '../auth/authOperations'
import { createSection } from '../createSection'
import { deletePlaidLink } from '../linkedAccount/cards/cardOperations'
import { getBankFeeSummary } from './bankFeesOperations'

export type BankFeesState = {
  allBankFeeData: BankFeeSummary[]
  /** Of the last fetch that worked; null once a card was unlinked. */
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
    // Its fees must not stay on Home.
    builder.addCase(deletePlaidLink.fulfilled, (state) => {
      state.lastFetchDate = null
    })
  },
})

export const bankFeesReducer: Reducer<BankFeesState> = section.reducer
