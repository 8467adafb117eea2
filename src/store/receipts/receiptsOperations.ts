import { apiClient } from '../../api/apiClient'
import { answerOf } from '../../api/ApiError'
import { ReceiptScanInfo, ReceiptScanResult } from '../../api/records/receipts'
import type { CapturedReceipt } from '../../native/ReceiptScanner'
import { createAppAsyncThunk, createCancellableAsyncThunk } from '../createAppAsyncThunk'

const SOMETHING_WENT_WRONG = 'Something went wrong, please try again or contact Zuvi support.'

/** `retryType` "same" offers to scan this receipt again, "different" another one; any other value offers nothing. */
export type ReceiptScanRejection = { message: string; code: string; title: string; retryType: string }

export const scanReceipt = createAppAsyncThunk<ReceiptScanResult, { receipt?: CapturedReceipt }, ReceiptScanRejection>(
  'scanReceipt',
  async ({ receipt }, { rejectWithValue }) => {
    try {
      const { data } = await apiClient.post('/receipts/scan', { receipt }, { schema: ReceiptScanResult })
      return data
    } catch (failure) {
      const refusal = answerOf(failure)?.data
      return rejectWithValue({
        message: refusal?.message || SOMETHING_WENT_WRONG,
        code: refusal?.code || 'unknown',
        title: refusal?.title || "Hmm something's weird",
        retryType: refusal?.retryType || 'same',
      })
    }
  },
  { changesBalance: true },
)

export const getReceiptScanInfo = createCancellableAsyncThunk<ReceiptScanInfo>(
  'getReceiptScanInfo',
  async (_, { rejectWithValue }) => {
    try {
      const { data } = await apiClient.get('/receipts/info', { schema: ReceiptScanInfo })
      return data
    } catch (failure) {
      return rejectWithValue(answerOf(failure)?.data.message || SOMETHING_WENT_WRONG)
    }
  },
  { secondsElapsedBetweenRequests: 3 },
)
