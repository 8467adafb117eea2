import { analytics } from '../../analytics/analytics'
import { apiClient } from '../../api/apiClient'
import { messageOf } from '../../api/ApiError'
import { WordPuzzle, type GameResult } from '../../api/records/games'
import { createAppAsyncThunk } from '../createAppAsyncThunk'

/** Never rejects: the play still counts locally, until the next offers fetch brings the server's count. */
export async function submitGameResultReduxless({ gameName, isWin, duration }: GameResult) {
  const result = { gameName, isWin, duration }
  try {
    await apiClient.post('/zuvi-game/submit-result', result)
  } catch (failure) {
    analytics.trackWithProperties('[ZuviGame] Error submitting game result', { ...result, message: messageOf(failure) })
  }
}

export const submitGameResult = createAppAsyncThunk('game/submitResult', submitGameResultReduxless, {
  changesBalance: true,
})

/** Undefined on failure: the game then uses a built-in puzzle. */
export async function getPuzzleData(): Promise<WordPuzzle | undefined> {
  try {
    return (await apiClient.get('/zuvi-game/random-word-game', { schema: WordPuzzle })).data
  } catch (failure) {
    analytics.trackWithProperties('[ZuviGame] Error fetching word game', { message: messageOf(failure) })
  }
}
