import type { GameName } from '../../api/records/games'
import { useAppSelector } from '../../store/hooks'

/** How often the user has played this game today. */
export const usePlayCount = (game: GameName) => useAppSelector(({ zuviGame }) => zuviGame.dailyPlayCounts[game] ?? 0)

export const useHasBonusPlay = () => useAppSelector(({ video }) => Date.now() < (video.bonusPlayUntil ?? 0))
