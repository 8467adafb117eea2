import { GameName, type DailyPlayCounts, type WordPuzzle } from '../../src/api/records/games'
import { zoneMidnight } from '../../src/utils/dates'
import { addPoints, dataOf, type Account } from '../accounts'
import { refuse, type Routes } from '../routes'

const WIN_POINTS = 5

const PUZZLE: WordPuzzle = {
  grid: ['COINST', 'AHRMEG', 'SPLAYI', 'HUDOKF', 'EWNBRT', 'SAVELO'].map((row) => [...row]),
  words: [
    { word: 'COINS', orientation: 'horizontal', start: { row: 1, col: 1 }, end: { row: 1, col: 5 } },
    { word: 'PLAY', orientation: 'horizontal', start: { row: 3, col: 2 }, end: { row: 3, col: 5 } },
    { word: 'SAVE', orientation: 'horizontal', start: { row: 6, col: 1 }, end: { row: 6, col: 4 } },
    { word: 'GIFT', orientation: 'vertical', start: { row: 2, col: 6 }, end: { row: 5, col: 6 } },
  ],
}

const playsOf = dataOf((): Record<number, DailyPlayCounts> => ({}))

/** Today's counts. They start again at midnight, US Pacific time. */
export const playCountsOf = (account: Account) =>
  (playsOf(account)[zoneMidnight('America/Los_Angeles', Date.now())] ??= {})

const isGameName = (value: unknown): value is GameName => Object.values<unknown>(GameName).includes(value)

export const gamesRoutes: Routes = {
  signedIn: {
    'GET /zuvi-game/random-word-game': () => PUZZLE,
    'POST /zuvi-game/submit-result': ({ account, body: { gameName, isWin, duration } }) => {
      if (!isGameName(gameName) || typeof isWin !== 'boolean' || !Number.isInteger(duration)) {
        throw refuse(400, { message: 'This is no result of a game' })
      }
      const counts = playCountsOf(account)
      counts[gameName] = (counts[gameName] ?? 0) + 1
      if (isWin) addPoints(account, WIN_POINTS)
    },
  },
}
