import { wholePoints } from '../../utils/points'
import { isRecord } from '../../utils/records'
import type { DailyPlayCounts } from './games'

export const GameCategory = {
  ACTION: 'action',
  ADVENTURE: 'adventure',
  ARCADE: 'arcade',
  BOARD: 'board',
  CARD: 'card',
  CASINO: 'casino',
  CASUAL: 'casual',
  EDUCATION: 'education',
  MUSIC: 'music',
  PUZZLE: 'puzzle',
  RACING: 'racing',
  ROLE_PLAYING: 'role_playing',
  SIMULATION: 'simulation',
  SPORTS: 'sports',
  STRATEGY: 'strategy',
  TRIVIA: 'trivia',
  WORD: 'word',
} as const
export type GameCategory = (typeof GameCategory)[keyof typeof GameCategory]

/** `name` is a game category or a mark such as "free" or "easy_cash"; `emoji` is a short name. */
export type OfferTag = { name: string; displayName: string; emoji: string }

export type ImageUrlSet = { image: string; image_2x: string; image_3x: string }

export type BoostDetails = {
  isBoosted: boolean
  boostMultiplier?: number
  boostStartedAt?: string
  boostEndsAt?: string
  /** On an offer. */
  boostedTotalPayout?: number
  /** On a goal. */
  boostedPayout?: number
}

export type DisplayDetails = {
  imageUrl?: ImageUrlSet
  backgroundImageUrl?: ImageUrlSet
  subTitle?: string
  description?: string
  instructions: string[]
  requirements: string[]
  disclaimer?: string
  ctaText?: string
  /** On iOS the offer pays only while tracking is allowed. */
  appTrackingRequired?: boolean
  /** The user's id is appended to it. */
  supportUrl?: string
}

export type TrackingIssues = { hasTrackingIssue: boolean; bannerText: string; title: string; description: string }

export type NativeOfferGoal = {
  id: number
  goalNumber: number
  /** "purchase" is a booster. */
  type: 'achievement' | 'purchase'
  displayName: string
  payout: number
  /** What was paid; more than `payout` if it was completed during a boost. */
  actualPayout?: number
  completed: boolean
  goalExpiresInDaysFromStart?: number
  /** On the first goal: when the user started the offer. */
  conversionAt?: string
  boostDetails?: BoostDetails
}

export type NativeOffer = {
  id: number
  name: string
  type: 'game' | 'action'
  /** The tracking network, which decides how `link` is completed. */
  provider: string
  link: string
  payout: number
  /** 0 is the top. */
  rank: number
  inProgress: boolean
  locked: boolean
  category: OfferTag[]
  otherTags: OfferTag[]
  boostDetails?: BoostDetails
  displayDetails: DisplayDetails
  trackingIssues?: TrackingIssues
  multiGoal: boolean
  goals: NativeOfferGoal[]
  recommendedGamesType?: string
  isRecommendedOfferExploration?: boolean
}

export type BitlabsGameOffer = {
  id: number
  /** The game's name. */
  anchor: string
  click_url: string
  total_points: number | string
}

export type WeeklyGamingStreak = { weekStreak: number; activeThisWeek: boolean }

export type OffersResponse = {
  actions: NativeOffer[]
  /** The locked ones too. */
  games: NativeOffer[]
  streaks: { weekly: WeeklyGamingStreak }
  /** When the server renews the limited choice of games; "" if it does not say. */
  nextRefreshAt: string
  filterableGameCategories: OfferTag[]
  showOfferWalls: boolean
  zuviGameInfo?: { dailyPlayCounts?: DailyPlayCounts }
}

const listOf = <Entry>(list: Entry[] | undefined) => (Array.isArray(list) ? list.filter((entry) => entry != null) : [])

const pointsIfAny = (points: unknown) => (points == null ? undefined : wholePoints(points))

const readBoost = (boost: BoostDetails | undefined) =>
  isRecord(boost)
    ? {
        ...boost,
        boostedTotalPayout: pointsIfAny(boost.boostedTotalPayout),
        boostedPayout: pointsIfAny(boost.boostedPayout),
      }
    : undefined

const readGoal = (goal: NativeOfferGoal): NativeOfferGoal => ({
  ...goal,
  payout: wholePoints(goal.payout),
  actualPayout: pointsIfAny(goal.actualPayout),
  boostDetails: readBoost(goal.boostDetails),
})

/** An offer with whole points, and with every list that screens walk through. */
export const readOffer = (offer: NativeOffer): NativeOffer => ({
  ...offer,
  link: typeof offer.link === 'string' ? offer.link : '',
  payout: wholePoints(offer.payout),
  category: listOf(offer.category),
  otherTags: listOf(offer.otherTags),
  boostDetails: readBoost(offer.boostDetails),
  goals: listOf(offer.goals).map(readGoal),
  displayDetails: {
    ...offer.displayDetails,
    instructions: listOf(offer.displayDetails?.instructions),
    requirements: listOf(offer.displayDetails?.requirements),
  },
})

export const readOffersResponse = (answer: Partial<OffersResponse>): OffersResponse => ({
  actions: listOf(answer.actions).map(readOffer),
  games: listOf(answer.games).map(readOffer),
  streaks: {
    weekly: {
      weekStreak: Number(answer.streaks?.weekly?.weekStreak) || 0,
      activeThisWeek: answer.streaks?.weekly?.activeThisWeek === true,
    },
  },
  nextRefreshAt: answer.nextRefreshAt ?? '',
  filterableGameCategories: listOf(answer.filterableGameCategories),
  showOfferWalls: answer.showOfferWalls === true,
  zuviGameInfo: answer.zuviGameInfo,
})
