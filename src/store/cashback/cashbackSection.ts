import type { Reducer } from '@reduxjs/toolkit'
import type { CashbackOffers, PendingCashback } from '../../api/records/cashback'
import { createSection } from '../createSection'
import { followRequest, type RequestStatus } from '../requestStatus'
import { getCashbackOffers, getPendingCashbackList } from './cashbackOperations'

export type CashbackState = {
  pendingCashbackList: PendingCashback[]
  cashbackOffers?: CashbackOffers
  pendingCashbackRequestStatus: RequestStatus
  cashbackOffersRequestStatus: RequestStatus
}

const initialState: CashbackState = {
  pendingCashbackList: [],
  pendingCashbackRequestStatus: 'NOT_STARTED',
  cashbackOffersRequestStatus: 'NOT_STARTED',
}

const section = createSection({
  name: 'cashback',
  initialState,
  reducers: {},
  extraReducers(builder) {
    followRequest(builder, getPendingCashbackList, {
      into: 'pendingCashbackList',
      status: 'pendingCashbackRequestStatus',
    })
    followRequest(builder, getCashbackOffers, { into: 'cashbackOffers', status: 'cashbackOffersRequestStatus' })
  },
})

export const cashbackReducer: Reducer<CashbackState> = section.reducer
