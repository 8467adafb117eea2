import { apiClient } from '../../api/apiClient'
import { answerOf } from '../../api/ApiError'
import { releasedLink, type CashoutMethod, type FacetecCheckResult, type FacetecKeys } from '../../api/records/cashout'
import type { FaceScan } from '../../native/FaceTecModule'
import { wholePoints } from '../../utils/points'
import { createAppAsyncThunk } from '../createAppAsyncThunk'
import { payOnce } from './payOnce'

type FaceCheck = FaceScan & { receiver: string; method: CashoutMethod }

export const getFacetecKeys = createAppAsyncThunk<FacetecKeys>(
  'facetec/getFacetecKeys',
  async (_, { rejectWithValue }) => {
    try {
      const { data } = await apiClient.get<FacetecKeys>('/facetec/keys', {
        needs: ['productionKeyText:text', 'deviceKeyIdentifier:text', 'publicKey:text'],
      })
      const { productionKeyText, deviceKeyIdentifier, publicKey } = data
      return { productionKeyText, deviceKeyIdentifier, publicKey }
    } catch (failure) {
      return rejectWithValue(answerOf(failure)?.data.message || 'Failed to fetch FaceTec keys')
    }
  },
)

/** A token serves one check with its retries; a second check needs a new one. */
export const getFacetecSessionToken = createAppAsyncThunk<{ sessionToken: string }>(
  'facetec/getFacetecSessionToken',
  async (_, { rejectWithValue }) => {
    try {
      const { data } = await apiClient.get<{ sessionToken: string }>('/facetec/session-token', {
        needs: ['sessionToken:text'],
      })
      return { sessionToken: data.sessionToken }
    } catch (failure) {
      return rejectWithValue(answerOf(failure)?.data.message || 'Failed to fetch FaceTec session token')
    }
  },
)

async function uploadScan(check: FaceCheck): Promise<FacetecCheckResult> {
  const { data } = await apiClient.post<FacetecCheckResult>('/cashout/verifyFacetecAndSend', check, {
    needs: ['isInCashoutReview:boolean', 'points?:number'],
  })
  return {
    shouldRetryFacetec: Boolean(data.shouldRetryFacetec),
    scanResultsBlob: data.scanResultsBlob ?? '',
    wasProcessed: Boolean(data.wasProcessed),
    isInCashoutReview: data.isInCashoutReview,
    link: releasedLink(data.link, data.isInCashoutReview),
    points: data.points == null ? undefined : wholePoints(data.points),
  }
}

/** Pays out, unless the server asks for another scan or holds the cash-out. Skipped while a payout call runs. */
export const runFacetecCheck = createAppAsyncThunk<FacetecCheckResult, FaceCheck>(
  'facetec/runFacetecCheck',
  async (check, { dispatch, rejectWithValue }) => {
    try {
      return await dispatch(
        payOnce({
          send: () => uploadScan(check),
          isFinal: ({ shouldRetryFacetec }) => !shouldRetryFacetec,
          found: ({ isInReview, link }) => ({
            shouldRetryFacetec: false,
            scanResultsBlob: '',
            wasProcessed: true,
            isInCashoutReview: isInReview,
            link,
            points: 0,
          }),
        }),
      )
    } catch (failure) {
      return rejectWithValue(answerOf(failure)?.data.errorMsg || 'Failed to verify FaceTec check')
    }
  },
  { condition: (_, { cashout }) => !cashout.isPayingOut, changesBalance: true },
)
