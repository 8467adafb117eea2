import { apiClient } from '../../api/apiClient'
import { VideoStreakAnswer } from '../../api/records/videos'
import { createAppAsyncThunk } from '../createAppAsyncThunk'

export const getDailyStreak = createAppAsyncThunk('video/getDailyStreak', async () => {
  const { data } = await apiClient.get('/video/streak', { schema: VideoStreakAnswer })
  return data
})
