import { analytics } from '../../analytics/analytics'
import { apiClient } from '../../api/apiClient'
import { answerOf, messageOf } from '../../api/ApiError'
import { FallbackAnswer, VideoStreakAnswer } from '../../api/records/videos'
import { sameUser } from '../../utils/sameUser'
import { createAppAsyncThunk } from '../createAppAsyncThunk'
import { isOutcomeOpen, sendOnce } from '../sendOnce'

const fetchStreak = async () => (await apiClient.get('/video/streak', { schema: VideoStreakAnswer })).data

export const getDailyStreak = createAppAsyncThunk('video/getDailyStreak', async (_, { getState }) => {
  const countedBefore = getState().video.videosCounted
  return { ...(await fetchStreak()), countedBefore }
})

type FallbackFailure = { error: string; alreadyClaimed?: boolean; maxReached?: boolean }

const flagOf = (value: unknown) => (typeof value === 'boolean' ? value : undefined)

function readFailure(failure: unknown): FallbackFailure {
  const { error, alreadyClaimed, maxReached } = answerOf(failure)?.data ?? {}
  return {
    error: typeof error === 'string' ? error : messageOf(failure),
    alreadyClaimed: flagOf(alreadyClaimed),
    maxReached: flagOf(maxReached),
  }
}

/** Claims the day's reward without a video. */
export const claimVideoFallback = createAppAsyncThunk<FallbackAnswer, string, FallbackFailure>(
  'claimVideoFallback',
  async (placement, { rejectWithValue }) => {
    const same = sameUser()
    let failure: FallbackFailure | undefined
    try {
      return await sendOnce<FallbackAnswer>({
        async send() {
          try {
            return (await apiClient.post('/video/fallback', { placement }, { schema: FallbackAnswer })).data
          } catch (cause) {
            failure = readFailure(cause)
            // With its reason, the server has refused the claim whatever the status.
            throw failure.alreadyClaimed || failure.maxReached ? failure : cause
          }
        },
        find: async () => {
          const { todayVideos = [] } = await fetchStreak()
          return todayVideos.some(({ provider }) => provider === 'FALLBACK') ? { success: true } : undefined
        },
        ifOpen:
          'The connection was lost, and your reward may have been paid already. Check your points before you try again.',
      })
    } catch (outcome) {
      if (same()) analytics.trackWithProperties('[RewardedVideo] Fallback Claim Error', { placement, ...failure })
      if (isOutcomeOpen(outcome) || !failure) throw outcome
      return rejectWithValue(failure)
    }
  },
  { changesBalance: true },
)
