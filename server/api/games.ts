/*
 * Serves word puzzles and takes the results of the daily games. Every valid result raises today's
 * count for its game, and a win within the daily limit is paid through `award`. The offers route
 * reports the same counts to the app.
 */
import { GameName, type DailyPlayCounts } from '../../src/api/records/games'
import type { TaskType } from '../../src/api/records/task'
import { zoneMidnight } from '../../src/utils/dates'
import { dataOf, type Account } from '../accounts'
import { refuse, type Routes } from '../routes'
import { award } from './tasks'
import { WORD_PUZZLES } from './wordPuzzles'

const WIN_POINTS = 5
/** Two plays a day, and one more after a video. */
const MOST_PLAYS = 3

/** The puzzles that the account gets, in turn. */
export const puzzlesOf = dataOf(() => [...WORD_PUZZLES])

/**
 * The outer key is the midnight that began the day, the inner one the game.
 */
const playsOf = dataOf((): Record<number, DailyPlayCounts> => ({}))

/** Today's counts. They start again at midnight, US Pacific time. */
export const playCountsOf = (account: Account) =>
  (playsOf(account)[zoneMidnight('America/Los_Angeles', Date.now())] ??= {})

const isGameName = (value: unknown): value is GameName => Object.values<unknown>(GameName).includes(value)

export const gamesRoutes: Routes = {
  signedIn: {
    'GET /zuvi-game/random-word-game': ({ account }) => {
      const puzzles = puzzlesOf(account)
      // The first puzzle is copied to the end before it is taken off the front: A, B, C gives out
      // A and leaves B, C, A.
      puzzles.push(puzzles[0])
      return puzzles.shift()
    },
    'POST /zuvi-game/submit-result': ({ account, body: { gameName, isWin, duration } }) => {
      if (!isGameName(gameName) || typeof isWin !== 'boolean' || !Number.isInteger(duration)) {
        throw refuse(400, { message: 'This is no result of a game' })
      }
      const counts = playCountsOf(account)
      // Losses count as plays too, and the count goes up before the check, so a win in the third
      // play is paid and one in the fourth is not.
      counts[gameName] = (counts[gameName] ?? 0) + 1
      if (!isWin || counts[gameName] > MOST_PLAYS) return
      award(account, { type: 'zuvi_game' as TaskType, amount: WIN_POINTS, description: 'Daily Zuvi Game' })
    },
  },
}
