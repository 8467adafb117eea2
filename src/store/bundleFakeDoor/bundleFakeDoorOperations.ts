import { apiClient } from '../../api/apiClient'
import { PremiumOfferAnswer } from '../../api/records/premium'
import { createAppAsyncThunk } from '../createAppAsyncThunk'

export const getBundleForUser = createAppAsyncThunk('getBundleForUser', async (_: void, { rejectWithValue }) => {
  try {
    const { data } = await apiClient.get('/bundle/fakedoor', { schema: PremiumOfferAnswer })
    return data
  } catch {
    return rejectWithValue('unknown')
  }
})
