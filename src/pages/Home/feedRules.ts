import { GameName } from '../../api/records/games'
import type { User } from '../../api/records/user'
import { adjoeGender, type AdjoeOptions } from '../../native/Adjoe'
import { gameToGameName } from '../DailyGame/shared/games'

const DAILY_GAMES = [GameName.SolitaireSprint, GameName.MemoryMatch, GameName.WordGrid, GameName.ColorSort]

/** The game of the UTC day: the same for everybody. */
export function calculateGame(now = new Date()) {
  const day = now.toISOString().slice(0, 10)
  const sum = [...day].reduce((total, sign) => total + sign.charCodeAt(0), 0)
  const game = DAILY_GAMES[sum % DAILY_GAMES.length]
  return { game, title: gameToGameName(game) }
}

export function adjoeOptions(
  { id, birthday, gender }: Pick<User, 'id' | 'birthday' | 'gender'>,
  hasPersonalizedAds: boolean,
): AdjoeOptions {
  const playtimeUserProfile = { birthday, gender: adjoeGender(gender) }
  return { userId: String(id), ...(hasPersonalizedAds && { playtimeUserProfile }) }
}
