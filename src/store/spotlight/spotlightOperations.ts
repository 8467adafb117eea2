import { apiClient } from '../../api/apiClient'
import type { SpotlightFeature } from '../../api/records/spotlight'
import { createCancellableAsyncThunk } from '../createAppAsyncThunk'

export const fetchSpotlightFeatures = createCancellableAsyncThunk(
  'fetchSpotlightFeatures',
  async () => {
    const { data } = await apiClient.get<{ spotlightFeatures?: SpotlightFeature[] }>('/spotlightFeatures', {
      needs: ['spotlightFeatures?[]:record'],
    })
    return { spotlightFeatures: data.spotlightFeatures ?? [] }
  },
  { secondsElapsedBetweenRequests: 4 },
)
