import * as v from 'valibot'
import {
  flag,
  listOf,
  listOrEmpty,
  mapOf,
  maybe,
  named,
  number,
  points,
  record,
  recordOrDefaults,
  required,
  text,
  type Infer,
} from '../fields'
import type { DailyPlayCounts } from './games'
import { imageFields } from './pictures'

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

export const offerType = v.fallback(named<'game' | 'action'>(), 'game')

/** `name` is a game category or a mark such as "free" or "easy_cash"; `emoji` is a short name. */
const OfferTag = record({ name: required.text, displayName: text, emoji: text })
export type OfferTag = Infer<typeof OfferTag>

const ImageUrlSet = record(imageFields)
export type ImageUrlSet = Infer<typeof ImageUrlSet>

const BoostDetails = record({
  isBoosted: flag,
  boostMultiplier: maybe(required.number),
  boostStartedAt: maybe(required.text),
  boostEndsAt: maybe(required.text),
  /** On an offer. */
  boostedTotalPayout: maybe(required.points),
  /** On a goal. */
  boostedPayout: maybe(required.points),
})
export type BoostDetails = Infer<typeof BoostDetails>

const DisplayDetails = recordOrDefaults({
  imageUrl: maybe(ImageUrlSet),
  backgroundImageUrl: maybe(ImageUrlSet),
  subTitle: maybe(required.text),
  description: maybe(required.text),
  instructions: listOrEmpty(required.text),
  requirements: listOrEmpty(required.text),
  disclaimer: maybe(required.text),
  ctaText: maybe(required.text),
  /** On iOS the offer pays only while tracking is allowed. */
  appTrackingRequired: maybe(required.flag),
  /** The user's id is appended to it. */
  supportUrl: maybe(required.text),
})
export type DisplayDetails = Infer<typeof DisplayDetails>

const TrackingIssues = record({ hasTrackingIssue: flag, bannerText: text, title: text, description: text })
export type TrackingIssues = Infer<typeof TrackingIssues>

const NativeOfferGoal = record({
  id: number,
  goalNumber: number,
  /** "purchase" is a booster. */
  type: v.fallback(named<'achievement' | 'purchase'>(), 'achievement'),
  displayName: text,
  payout: points,
  /** What was paid; more than `payout` if it was completed during a boost. */
  actualPayout: maybe(required.points),
  completed: flag,
  goalExpiresInDaysFromStart: maybe(required.number),
  /** On the first goal: when the user started the offer. */
  conversionAt: maybe(required.text),
  boostDetails: maybe(BoostDetails),
})
export type NativeOfferGoal = Infer<typeof NativeOfferGoal>

export const NativeOffer = record({
  id: required.number,
  name: required.text,
  type: offerType,
  /** The tracking network, which decides how `link` is completed. */
  provider: text,
  link: text,
  payout: points,
  /** 0 is the top. An offer without a rank is listed with the top ones, but is never the pick of the week. */
  rank: maybe(required.number),
  inProgress: flag,
  locked: flag,
  category: listOrEmpty(OfferTag),
  otherTags: listOrEmpty(OfferTag),
  boostDetails: maybe(BoostDetails),
  displayDetails: DisplayDetails,
  trackingIssues: maybe(TrackingIssues),
  multiGoal: flag,
  goals: listOrEmpty(NativeOfferGoal),
  recommendedGamesType: maybe(required.text),
  isRecommendedOfferExploration: maybe(required.flag),
})
export type NativeOffer = Infer<typeof NativeOffer>

export type BitlabsGoal = {
  uuid: string
  name: string
  points: number | string
  promotional_points?: number | string
  completed?: boolean
}

export type BitlabsGameOffer = {
  id: number
  /** The game's name. */
  anchor: string
  click_url: string
  total_points: number | string
  icon_url?: string
  description?: string
  events?: BitlabsGoal[]
  /** Free text. */
  requirements?: string
  support_url?: string
  inProgress?: boolean
  /** Pinned to the top of the list. */
  is_sticky?: boolean
  app_metadata?: { categories?: string[]; screenshot_urls?: string[] }
}

const WeeklyGamingStreak = record({ weekStreak: number, activeThisWeek: flag })
export type WeeklyGamingStreak = Infer<typeof WeeklyGamingStreak>

export const OffersResponse = record({
  actions: listOrEmpty(NativeOffer),
  /** The locked ones too. */
  games: listOf(NativeOffer),
  streaks: maybe(record({ weekly: WeeklyGamingStreak })),
  /** When the server renews the limited choice of games; "" if it does not say. */
  nextRefreshAt: text,
  filterableGameCategories: listOrEmpty(OfferTag),
  showOfferWalls: flag,
  zuviGameInfo: maybe(record({ dailyPlayCounts: maybe<DailyPlayCounts>(mapOf(required.number)) })),
})
export type OffersResponse = Infer<typeof OffersResponse>

export const GamingPreferences = record({ gameCategories: listOf(named<GameCategory>()) })
export type GamingPreferences = Infer<typeof GamingPreferences>

export const WebOffersAnswer = record({ url: required.text })
