import { GameName } from '../../api/records/games'
import { gameToGameName } from '../DailyGame/shared/games'

const DAILY_GAMES = [GameName.SolitaireSprint, GameName.MemoryMatch, GameName.WordGrid, GameName.ColorSort]

/** The game of the UTC day: the same for everybody. */
export function calculateGame(now = new Date()) {
  const day = now.toISOString().slice(0, 10)
  const sum = [...day].reduce((total, sign) => total + sign.charCodeAt(0), 0)
  const game = DAILY_GAMES[sum % DAILY_GAMES.length]
  return { game, title: gameToGameName(game) }
}
