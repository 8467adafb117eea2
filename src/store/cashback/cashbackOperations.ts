import { apiClient } from '../../api/apiClient'
import { readPendingCashback, type CashbackOffers, type PendingCashback } from '../../api/records/cashback'
import { createCancellableAsyncThunk } from '../createAppAsyncThunk'

export const getPendingCashbackList = createCancellableAsyncThunk(
  'getPendingCashbackList',
  async () => {
    const { data } = await apiClient.get<{ pendingCashbacks: PendingCashback[] }>('/cashback/pending', {
      needs: ['pendingCashbacks[].id'],
    })
    return data.pendingCashbacks.map(readPendingCashback)
  },
  { secondsElapsedBetweenRequests: 10 },
)

export const getCashbackOffers = createCancellableAsyncThunk(
  'getCashbackOffers',
  async () => {
    const needs = ['merchantOffers[].merchant_id', 'merchantOffers[].merchant_name:text']
    return (await apiClient.get<CashbackOffers>('/cashback/offers', { needs })).data
  },
  { secondsElapsedBetweenRequests: 10 },
)
