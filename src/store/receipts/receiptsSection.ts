import type { PayloadAction, Reducer } from '@reduxjs/toolkit'
import type { NextActivation, ReceiptScanBonus, ScannedReceipt } from '../../api/records/receipts'
import { thisMonday } from '../../utils/dates'
import { MINUTE } from '../../utils/time'
import { createSection } from '../createSection'
import { getReceiptScanInfo, scanReceipt } from './receiptsOperations'

const DEFAULT_SCAN_POINTS = 5

/** The bonus on offer for one of a user's first scans, and the one that the last scan earned. */
export type ReceiptActivationInfo = NextActivation & {
  /** When the next bonus ends, if it does. */
  endsAt?: number
  lastActivationBonus?: number
  lastActivationBonusType?: string
}

export type ReceiptScanState = {
  /** What one scan earns. */
  points: number
  isReceiptScanOpen: boolean
  userScannedReceipt?: ScannedReceipt
  activationInfo: ReceiptActivationInfo
  scannedReceiptBonus?: ReceiptScanBonus
  scannedReceiptTotalAward?: number
  weekScanVolume: number
  weekStreak: number
  activeThisWeek: boolean
  /** The Monday of the week in which the three above were read. */
  readInWeek?: string
  receiptScanLoading: boolean
}

const initialState: ReceiptScanState = {
  points: DEFAULT_SCAN_POINTS,
  isReceiptScanOpen: false,
  activationInfo: {
    nextActivationBonus: 0,
    nextActivationTimeLimit: 0,
    nextActivationBonusType: '',
    lastActivationBonus: 0,
    lastActivationBonusType: '',
  },
  weekScanVolume: 0,
  weekStreak: 0,
  activeThisWeek: false,
  receiptScanLoading: false,
}

const section = createSection({
  name: 'receipt',
  initialState,
  reducers: {
    setIsReceiptScanOpen: (state, { payload }: PayloadAction<boolean>) => ({ ...state, isReceiptScanOpen: payload }),
  },
  extraReducers(builder) {
    builder.addCase(scanReceipt.pending, (state) => ({
      ...state,
      receiptScanLoading: true,
      userScannedReceipt: undefined,
      scannedReceiptBonus: undefined,
      scannedReceiptTotalAward: undefined,
    }))
    builder.addCase(scanReceipt.rejected, (state) => ({ ...state, receiptScanLoading: false }))
    builder.addCase(scanReceipt.fulfilled, (state, { payload: { receipt, bonus, points, activation } }) => {
      state.receiptScanLoading = false
      state.userScannedReceipt = receipt
      state.scannedReceiptBonus = bonus
      state.scannedReceiptTotalAward = points
      state.activationInfo.lastActivationBonus = activation?.bonus
      state.activationInfo.lastActivationBonusType = activation?.type
    })

    builder.addCase(
      getReceiptScanInfo.fulfilled,
      (state, { payload: { receiptScanPoints, activationInfo, ...week } }) => {
        const { lastActivationBonus, lastActivationBonusType } = state.activationInfo
        const minutesLeft = activationInfo?.nextActivationTimeLimit
        const endsAt = minutesLeft ? Date.now() + minutesLeft * MINUTE : undefined
        return {
          ...state,
          ...week,
          readInWeek: thisMonday(),
          points: receiptScanPoints || DEFAULT_SCAN_POINTS,
          activationInfo: { lastActivationBonus, lastActivationBonusType, ...activationInfo, endsAt },
        }
      },
    )
  },
})

export const { setIsReceiptScanOpen } = section.actions

export const receiptsReducer: Reducer<ReceiptScanState> = section.reducer
