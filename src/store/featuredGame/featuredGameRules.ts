import type { NativeOffer } from '../../api/records/offers'
import type { FeaturedGameRecord } from '../../api/records/stored'
import { DAY } from '../../utils/time'
import { byRank } from '../offers/offersRules'

const WEEK = 7 * DAY

/** What the featured slot shows, with a countdown to `endDate`. */
export type DisplayGame = {
  game: NativeOffer
  type: 'boosted' | 'featured'
  endDate?: string
  featuredDate?: string
  /** There when the boosted game is the featured one. */
  featuredGame?: FeaturedGameRecord
}

export const canBeFeatured = (game: NativeOffer) => game.rank === 0 && !game.inProgress

export const isEasyCash = (game: NativeOffer) =>
  !game.inProgress && game.otherTags.some(({ name }) => name === 'easy_cash')

// Checks both directions, or a game chosen while the clock was years ahead would stay for years.
export const isWithinItsWeek = ({ featuredDate }: FeaturedGameRecord) =>
  Math.abs(Date.now() - Date.parse(featuredDate)) < WEEK

function recommendedRecord(games: NativeOffer[], featuredDate: string): FeaturedGameRecord | null {
  const [game] = games.filter(({ inProgress }) => !inProgress).sort(byRank)
  return game ? { game, featuredDate } : null
}

/** A boosted game wins over the pick of the week, or over the best-ranked game where that takes its place. */
export function displayGameOf(
  weeklyPick: FeaturedGameRecord | null,
  games: NativeOffer[],
  isRecommended: boolean,
): DisplayGame | undefined {
  const now = new Date().toISOString()
  const record = isRecommended ? recommendedRecord(games, now) : weeklyPick
  const boosted = games.filter((game) => game.boostDetails?.isBoosted)
  const boostOf = (game: NativeOffer) =>
    ({ game, type: 'boosted', endDate: game.boostDetails?.boostEndsAt ?? now }) as const

  const both = boosted.find(({ id }) => id === record?.game?.id)
  if (record && both) return { ...boostOf(both), featuredGame: record }
  if (boosted[0]) return { ...boostOf(boosted[0]), featuredDate: boosted[0].boostDetails?.boostStartedAt ?? now }
  if (!record?.game) return undefined

  const end = Date.parse(record.featuredDate) + WEEK
  // The stored copy is older if the game was fetched alone since, and may still carry a boost that has ended.
  const game = games.find(({ id }) => id === record.game.id) ?? record.game
  return {
    ...record,
    game,
    type: 'featured',
    endDate: isRecommended || isNaN(end) ? undefined : new Date(end).toISOString(),
  }
}
