import type { PayloadAction, Reducer } from '@reduxjs/toolkit'
import { logout } from '../auth/authOperations'
import { createSection } from '../createSection'

/** For each of the three deals: the first day of its latest window ("YYYY-MM-DD"), and whether it was opened in it. */
export type RoktState = {
  dealStartDateNew?: string
  hasClickedOnDeal: boolean
  receiptScanDealStartDateNew?: string
  hasSeenReceiptScanDeal: boolean
  claimFeedDealStartDate?: string
  hasSeenClaimFeedDeal: boolean
}

export type StartField = 'dealStartDateNew' | 'receiptScanDealStartDateNew' | 'claimFeedDealStartDate'
export type OpenedField = Exclude<keyof RoktState, StartField>

const initialState: RoktState = { hasClickedOnDeal: false, hasSeenReceiptScanDeal: false, hasSeenClaimFeedDeal: false }

const setOpened =
  <Field extends OpenedField>(opened: Field) =>
  (state: RoktState, { payload }: PayloadAction<Record<Field, boolean>>) => ({ ...state, [opened]: payload[opened] })

const saveStart =
  (start: StartField, opened: OpenedField) =>
  (state: RoktState, { payload: date }: PayloadAction<string>) =>
    state[start] === date ? state : { ...state, [start]: date, [opened]: false }

const section = createSection({
  name: 'rokt',
  initialState,
  reducers: {
    setHasClickedOnDeal: setOpened('hasClickedOnDeal'),
    saveDealStartDate: saveStart('dealStartDateNew', 'hasClickedOnDeal'),
    setHasSeenReceiptScanDeal: setOpened('hasSeenReceiptScanDeal'),
    saveReceiptScanDealStartDate: saveStart('receiptScanDealStartDateNew', 'hasSeenReceiptScanDeal'),
    setHasSeenClaimFeedDeal: setOpened('hasSeenClaimFeedDeal'),
    saveClaimFeedDealStartDate: saveStart('claimFeedDealStartDate', 'hasSeenClaimFeedDeal'),
  },
  extraReducers(builder) {
    builder.addCase(logout.fulfilled, () => initialState)
  },
})

export const {
  setHasClickedOnDeal,
  saveDealStartDate,
  setHasSeenReceiptScanDeal,
  saveReceiptScanDealStartDate,
  setHasSeenClaimFeedDeal,
  saveClaimFeedDealStartDate,
} = section.actions

export const roktReducer: Reducer<RoktState> = section.reducer
