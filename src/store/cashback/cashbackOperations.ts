import { apiClient } from '../../api/apiClient'
import { CashbackOffers, PendingCashbacksAnswer } from '../../api/records/cashback'
import { createCancellableAsyncThunk } from '../createAppAsyncThunk'

export const getPendingCashbackList = createCancellableAsyncThunk(
  'getPendingCashbackList',
  async () => {
    const { data } = await apiClient.get('/cashback/pending', { schema: PendingCashbacksAnswer })
    return data.pendingCashbacks
  },
  { secondsElapsedBetweenRequests: 10 },
)

export const getCashbackOffers = createCancellableAsyncThunk(
  'getCashbackOffers',
  async () => (await apiClient.get('/cashback/offers', { schema: CashbackOffers })).data,
  { secondsElapsedBetweenRequests: 10 },
)
