import { analytics } from '../../analytics/analytics'
import type { NativeOffer } from '../../api/records/offers'
import type { FeaturedGameRecord } from '../../api/records/stored'
import { shuffleList } from '../../utils/shuffle'
import { createAppAsyncThunk } from '../createAppAsyncThunk'
import { canBeFeatured, isEasyCash, isWithinItsWeek } from './featuredGameRules'

const QUICK_GAMES = 2

type Choice = { newFeaturedGame: FeaturedGameRecord | null; updatedPreviouslyFeaturedGames: number[] }

function feature(game: NativeOffer, history: number[], event: string): Choice {
  analytics.trackWithProperties(event, { gameId: game.id, gameName: game.name })
  const record = { game, featuredDate: new Date().toISOString() }
  return { newFeaturedGame: record, updatedPreviouslyFeaturedGames: [...history, game.id] }
}

/** One game a week, and none twice until all have had their turn. */
export const chooseFeaturedGame = createAppAsyncThunk<Choice, { games: NativeOffer[] }>(
  'chooseFeaturedGame',
  ({ games }, { getState }) => {
    const { featuredGame, previouslyFeaturedGames: history } = getState().featuredGame
    if (featuredGame) {
      const game = games.find(({ id }) => id === featuredGame.game.id)
      if (!game) analytics.track('[FeaturedGame] Current Featured Game No Longer Exists')
      else if (isWithinItsWeek(featuredGame)) {
        return { newFeaturedGame: { ...featuredGame, game }, updatedPreviouslyFeaturedGames: history }
      }
    }

    const candidates = games.filter(canBeFeatured)
    const [fresh] = shuffleList(candidates.filter(({ id }) => !history.includes(id)))
    if (fresh) return feature(fresh, history, '[FeaturedGame] New Game Set')

    analytics.track('[FeaturedGame] Previously Featured Games Cleared')
    if (candidates[0]) return feature(candidates[0], [], '[FeaturedGame] New Game Set After Reset')

    analytics.track('[FeaturedGame] No Eligible Games Found')
    return { newFeaturedGame: null, updatedPreviouslyFeaturedGames: [] }
  },
)

/** The pair is chosen once and stays. */
export const chooseQuickGamingRewards = createAppAsyncThunk<string[], { games: NativeOffer[]; quickGames?: boolean }>(
  'featuredGame/chooseQuickGamingRewards',
  ({ games, quickGames }, { getState }) => {
    const { quickGamingRewards } = getState().featuredGame
    if (quickGamingRewards.length > 0) return quickGamingRewards

    const candidates = games.filter(quickGames ? isEasyCash : canBeFeatured)
    if (candidates.length < QUICK_GAMES) {
      analytics.track('[QuickGamingRewards] Not Enough Eligible Games')
      return []
    }
    const gameIds = shuffleList(candidates)
      .slice(0, QUICK_GAMES)
      .map(({ id }) => String(id))
    analytics.trackWithProperties('[QuickGamingRewards] New Games Set', { gameIds })
    return gameIds
  },
)
