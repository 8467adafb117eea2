import { apiClient } from '../../api/apiClient'
import { answerOf, messageOf } from '../../api/ApiError'
import { FallbackAnswer, VideoStreakAnswer } from '../../api/records/videos'
import { createAppAsyncThunk } from '../createAppAsyncThunk'

export const getDailyStreak = createAppAsyncThunk('video/getDailyStreak', async () => {
  const askedAt = Date.now()
  const { data } = await apiClient.get('/video/streak', { schema: VideoStreakAnswer })
  return { ...data, askedAt }
})

type FallbackFailure = { error: string; alreadyClaimed?: boolean; maxReached?: boolean }

const flagOf = (value: unknown) => (typeof value === 'boolean' ? value : undefined)

/** Claims the day's reward without a video. */
export const claimVideoFallback = createAppAsyncThunk<FallbackAnswer, string, FallbackFailure>(
  'claimVideoFallback',
  async (placement, { rejectWithValue }) => {
    try {
      return (await apiClient.post('/video/fallback', { placement }, { schema: FallbackAnswer })).data
    } catch (failure) {
      const { error, alreadyClaimed, maxReached } = answerOf(failure)?.data ?? {}
      return rejectWithValue({
        error: typeof error === 'string' ? error : messageOf(failure),
        alreadyClaimed: flagOf(alreadyClaimed),
        maxReached: flagOf(maxReached),
      })
    }
  },
  { changesBalance: true },
)
