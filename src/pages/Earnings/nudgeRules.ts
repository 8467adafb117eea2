import type { NativeOffer } from '../../api/records/offers'
import { byRank } from '../../store/offers/offersRules'
import type { GameWall } from '../Offers/shared/useWallPress'
import { abbrNum } from './abbrNum'

type Game = Pick<NativeOffer, 'id' | 'name' | 'rank' | 'payout'>

type SlideText = { key: string; title: string; subtitle: string; pts: string | number }

/** A partner's wall or a game, as the carousel shows it. */
export type OfferSlide = SlideText & ({ wall: GameWall } | { game: Game })

const SHOWN_GAMES = 2

const WALL_SLIDES: OfferSlide[] = [
  { key: 'adjoe', wall: 'adjoe', title: 'Zuvi DedudIred', subtitle: 'Earn every minute', pts: '1K+' },
  { key: 'besitos', wall: 'besitos', title: 'Zuvi RarozUrud', subtitle: 'Get paid to play', pts: '1K+' },
]

const slideOfGame = (game: Game): OfferSlide => ({
  key: String(game.id),
  game,
  title: game.name,
  subtitle: 'Get paid to play',
  pts: game.payout ? abbrNum(game.payout, 0) : '',
})

/** The walls, then the best-ranked games; `hasMore` when games are left over. */
export function nudgeSlides(games: Game[], { withWalls }: { withWalls: boolean }) {
  const best = [...games].sort(byRank).slice(0, SHOWN_GAMES)
  return { slides: [...(withWalls ? WALL_SLIDES : []), ...best.map(slideOfGame)], hasMore: games.length > SHOWN_GAMES }
}
