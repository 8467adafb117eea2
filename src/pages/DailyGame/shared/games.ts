import { GameName } from '../../../api/records/games'
import type { PictureName } from '../../../components/pictures/pictures'
import { nextGameDay } from '../../../store/zuviGame/gameDay'
import { HOUR, MINUTE } from '../../../utils/time'

/** What the server pays for a win. */
export const WIN_POINTS = 5

/** Plays a day that need no video. */
export const FREE_PLAYS = 2

/** One more, earned with a video. */
export const MOST_PLAYS = FREE_PLAYS + 1

export const canPlay = (playCount: number, hasBonusPlay: boolean) =>
  playCount < (hasBonusPlay ? MOST_PLAYS : FREE_PLAYS)

const GAMES = new Map<string, { title: string; icon: PictureName }>([
  [GameName.SolitaireSprint, { title: 'Mini Solitaire', icon: 'SolitaireSprint' }],
  [GameName.MemoryMatch, { title: 'Memory Match', icon: 'MemoryMatch' }],
  [GameName.WordGrid, { title: 'Word Hunt', icon: 'WordGrid' }],
  [GameName.ColorSort, { title: 'Color Sort', icon: 'ColorSort' }],
])

export const gameToGameName = (game: string) => GAMES.get(game)?.title ?? game

export const getGameIcon = (game: string): PictureName => GAMES.get(game)?.icon ?? 'SolitaireSprint'

/** The time until the server's play counts start again, as "10hr 29min". */
export function getTimeUntilPSTMidnight() {
  const now = Date.now()
  const left = nextGameDay(now) - now
  return `${Math.floor(left / HOUR)}hr ${Math.floor((left % HOUR) / MINUTE)}min`
}
