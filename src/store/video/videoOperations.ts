import { apiClient } from '../../api/apiClient'
import { ApiError } from '../../api/ApiError'
import { readVideoStreak, type VideoStreakAnswer } from '../../api/records/videos'
import { createAppAsyncThunk } from '../createAppAsyncThunk'

export const getDailyStreak = createAppAsyncThunk('video/getDailyStreak', async () => {
  const { data } = await apiClient.get<VideoStreakAnswer>('/video/streak', {
    needs: [':record', 'dailyStreak?:number', 'day?:number', 'forecast?[]:number', 'todayVideos?[]'],
  })
  const streak = readVideoStreak(data)
  // Any one field may be missing, which `needs` can say, but not all of them.
  if (Object.keys(streak).length === 0) throw new ApiError('The answer is empty')
  return streak
})
