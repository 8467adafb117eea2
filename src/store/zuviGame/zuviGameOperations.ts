import { analytics } from '../../analytics/analytics'
import { apiClient } from '../../api/apiClient'
import { messageOf } from '../../api/ApiError'
import { WordPuzzle, type GameResult } from '../../api/records/games'
import { SECOND } from '../../utils/time'
import { readWithin } from '../../utils/timeouts'
import { createAppAsyncThunk, createCancellableAsyncThunk } from '../createAppAsyncThunk'
import { getOffers, OFFERS_WINDOW_SECONDS, requestOffers } from '../offers/offersOperations'

/**
 * Resolves to whether the server confirmed the result. Never rejects: the play still counts locally, until the next
 * offers fetch brings the server's count.
 */
export async function submitGameResultReduxless({ gameName, isWin, duration }: GameResult) {
  const result = { gameName, isWin, duration }
  try {
    await apiClient.post('/zuvi-game/submit-result', result)
    return true
  } catch (failure) {
    analytics.trackWithProperties('[ZuviGame] Error submitting game result', { ...result, message: messageOf(failure) })
    return false
  }
}

const READ_TIMEOUT = 10 * SECOND

/** A win whose answer was lost is confirmed by the server's count of the day's plays. */
export const submitGameResult = createAppAsyncThunk(
  'game/submitResult',
  async (result: GameResult, { getState, requestId }) => {
    if (await submitGameResultReduxless(result)) return true
    const report = getState().zuviGame.pendingReports.find(({ id }) => id === requestId)
    if (!result.isWin || !report) return false
    const offers = await readWithin(READ_TIMEOUT, requestOffers())
    return (offers?.zuviGameInfo?.dailyPlayCounts?.[result.gameName] ?? 0) >= report.count
  },
  { changesBalance: true, outdates: () => [getOffers, getPlayCounts] },
)

/** Reads only the play counts from the offers, for a player who is shown no offers. `getOffers` brings them too. */
export const getPlayCounts = createCancellableAsyncThunk('getPlayCounts', requestOffers, {
  secondsElapsedBetweenRequests: OFFERS_WINDOW_SECONDS,
})

/** Undefined on failure: the game then uses a built-in puzzle. */
export async function getPuzzleData(): Promise<WordPuzzle | undefined> {
  try {
    return (await apiClient.get('/zuvi-game/random-word-game', { schema: WordPuzzle })).data
  } catch (failure) {
    analytics.trackWithProperties('[ZuviGame] Error fetching word game', { message: messageOf(failure) })
  }
}
