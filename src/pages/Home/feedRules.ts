import { GameName } from '../../api/records/games'
import type { User } from '../../api/records/user'
import type { AdjoeOptions } from '../../native/Adjoe'

const DAILY_GAMES = [
  { game: GameName.SolitaireSprint, title: 'Mini Solitaire' },
  { game: GameName.MemoryMatch, title: 'Memory Match' },
  { game: GameName.WordGrid, title: 'Word Hunt' },
  { game: GameName.ColorSort, title: 'Color Sort' },
]

/** The game of the UTC day: the same for everybody. */
export function calculateGame(now = new Date()) {
  const day = now.toISOString().slice(0, 10)
  const sum = [...day].reduce((total, sign) => total + sign.charCodeAt(0), 0)
  return DAILY_GAMES[sum % DAILY_GAMES.length]
}

export function adjoeOptions(
  { id, birthday, gender }: Pick<User, 'id' | 'birthday' | 'gender'>,
  hasPersonalizedAds: boolean,
): AdjoeOptions {
  const playtimeUserProfile = { birthday, gender: !gender || gender === 'OTHER' ? 'unknown' : gender.toLowerCase() }
  return { userId: String(id), ...(hasPersonalizedAds && { playtimeUserProfile }) }
}
