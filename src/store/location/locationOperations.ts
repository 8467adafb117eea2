import { apiClient } from '../../api/apiClient'
import { createAppAsyncThunk } from '../createAppAsyncThunk'

export const activateLocationRewards = createAppAsyncThunk('activateLocationRewards', async () => {
  await apiClient.post('/locationRewards/activateLocationRewards')
})

export const hasEarnedActivationBonus = createAppAsyncThunk('hasEarnedActivationBonus', async () => {
  const { data } = await apiClient.get<{ hasUserReceivedReward: boolean }>('/locationRewards/locationRewardBonus', {
    needs: ['hasUserReceivedReward:boolean'],
  })
  return data.hasUserReceivedReward
})
