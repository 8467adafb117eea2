import { apiClient } from '../../api/apiClient'
import { LocationBonusAnswer } from '../../api/records/location'
import { createAppAsyncThunk } from '../createAppAsyncThunk'

export const activateLocationRewards = createAppAsyncThunk(
  'activateLocationRewards',
  async () => {
    await apiClient.post('/locationRewards/activateLocationRewards')
  },
  { outdates: () => [hasEarnedActivationBonus] },
)

export const hasEarnedActivationBonus = createAppAsyncThunk('hasEarnedActivationBonus', async () => {
  const { data } = await apiClient.get('/locationRewards/locationRewardBonus', { schema: LocationBonusAnswer })
  return data.hasUserReceivedReward
})
