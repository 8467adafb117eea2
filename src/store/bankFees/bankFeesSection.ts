import type { Reducer } from '@reduxjs/toolkit'
import type { BankFeeSummary } from '../../api/records/bankFees'
import { logout } from '../auth/authOperations'
import { createSection } from '../createSection'
import { getBankFeeSummary } from './bankFeesOperations'

export type BankFeesState = {
  allBankFeeData: BankFeeSummary[]
  /** Of the last fetch that worked. */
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
  },
})

export const bankFeesReducer: Reducer<BankFeesState> = section.reducer
