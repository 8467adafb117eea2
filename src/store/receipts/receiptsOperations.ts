import { apiClient } from '../../api/apiClient'
import { answerOf } from '../../api/ApiError'
import type { ReceiptScanInfo, ReceiptScanResult } from '../../api/records/receipts'
import type { CapturedReceipt } from '../../native/ReceiptScanner'
import { wholePoints } from '../../utils/points'
import { createAppAsyncThunk, createCancellableAsyncThunk } from '../createAppAsyncThunk'

const SOMETHING_WENT_WRONG = 'Something went wrong, please try again or contact Zuvi support.'

/** `retryType` "same" offers to scan this receipt again, "different" another one; any other value offers nothing. */
export type ReceiptScanRejection = { message: string; code: string; title: string; retryType: string }

export const scanReceipt = createAppAsyncThunk<ReceiptScanResult, { receipt: CapturedReceipt }, ReceiptScanRejection>(
  'scanReceipt',
  async ({ receipt }, { rejectWithValue }) => {
    try {
      const { data } = await apiClient.post<ReceiptScanResult>(
        '/receipts/scan',
        { receipt },
        { needs: ['receipt:record', 'points:number'] },
      )
      return {
        receipt: data.receipt,
        points: wholePoints(data.points),
        bonus: data.bonus && { ...data.bonus, amount: wholePoints(data.bonus.amount) },
        activation: data.activation && { ...data.activation, bonus: wholePoints(data.activation.bonus) },
      }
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
      const { data } = await apiClient.get<ReceiptScanInfo>('/receipts/info', {
        needs: ['activationInfo?:record', 'weekScanVolume?:number', 'weekStreak?:number'],
      })
      const offer = data.activationInfo
      return {
        receiptScanPoints: wholePoints(data.receiptScanPoints),
        activationInfo: offer && { ...offer, nextActivationBonus: wholePoints(offer.nextActivationBonus) },
        weekScanVolume: Number(data.weekScanVolume ?? 0),
        weekStreak: Number(data.weekStreak ?? 0),
        activeThisWeek: data.activeThisWeek === true,
      }
    } catch (failure) {
      return rejectWithValue(answerOf(failure)?.data.message || SOMETHING_WENT_WRONG)
    }
  },
  { secondsElapsedBetweenRequests: 3 },
)
