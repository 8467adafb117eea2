import { apiClient } from '../../api/apiClient'
import { answerOf } from '../../api/ApiError'
import { FacetecCheckResult, FacetecKeys, FacetecSessionAnswer, type CashoutMethod } from '../../api/records/cashout'
import type { FaceScan } from '../../native/FaceTecModule'
import { createAppAsyncThunk } from '../createAppAsyncThunk'
import { isUnclearVerdict } from './cashoutRules'
import { payOnce, unlessPayingOut } from './payOnce'

type FaceCheck = FaceScan & { receiver: string; method: CashoutMethod }

export const getFacetecKeys = createAppAsyncThunk<FacetecKeys>(
  'facetec/getFacetecKeys',
  async (_, { rejectWithValue }) => {
    try {
      const { data } = await apiClient.get('/facetec/keys', { schema: FacetecKeys })
      return data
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
      const { data } = await apiClient.get('/facetec/session-token', { schema: FacetecSessionAnswer })
      return { sessionToken: data.sessionToken }
    } catch (failure) {
      return rejectWithValue(answerOf(failure)?.data.message || 'Failed to fetch FaceTec session token')
    }
  },
)

async function uploadScan(check: FaceCheck): Promise<FacetecCheckResult> {
  const { data } = await apiClient.post('/cashout/verifyFacetecAndSend', check, { schema: FacetecCheckResult })
  return data
}

/** Pays out, unless the server asks for another scan or holds the cash-out. Skipped while a payout call runs. */
export const runFacetecCheck = createAppAsyncThunk<FacetecCheckResult, FaceCheck>(
  'facetec/runFacetecCheck',
  async (check, { dispatch, rejectWithValue }) => {
    try {
      return await dispatch(
        payOnce({
          send: () => uploadScan(check),
          kindOf: (answer) => (answer.shouldRetryFacetec ? 'nextStep' : isUnclearVerdict(answer) ? 'unclear' : 'final'),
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
  { condition: unlessPayingOut, changesBalance: true },
)
