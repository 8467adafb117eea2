import { apiClient } from '../../api/apiClient'
import { SpotlightAnswer } from '../../api/records/spotlight'
import { createCancellableAsyncThunk } from '../createAppAsyncThunk'

export const fetchSpotlightFeatures = createCancellableAsyncThunk(
  'fetchSpotlightFeatures',
  async () => {
    const { data } = await apiClient.get('/spotlightFeatures', { schema: SpotlightAnswer })
    return { spotlightFeatures: data.spotlightFeatures }
  },
  { secondsElapsedBetweenRequests: 4 },
)
