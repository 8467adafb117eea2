import { CONTROL } from '../src/api/assignments'
import type { Assignment, Experiment } from '../src/api/records/experiments'
import type { Account } from './accounts'

type Design = {
  /** Besides "control". Where the app only asks whether it is on, the one cohort is "test". */
  cohorts?: string[]
  /** What those cohorts carry, or a function that makes it from the origin of the server. */
  value?: unknown
  /** For the few that the app reads in "control" too: a value that changes nothing. */
  controlValue?: unknown
}

const WALL_TOPICS = 'adjoe besitos adgem revu'
const OFFER_TOPICS = 'native_game native_offer native_game_support_flow native_offer_support_flow'
const GENERAL_TOPICS = 'other cashout receipt_scanning linking_account data_privacy other_points different_question'

function supportLinks(origin: string) {
  const forms = (topics: string, fields: string) =>
    topics.split(' ').map((topic) => [topic, `${origin}/site/help?topic=${topic}&user={user_id}${fields}`])
  const links = [
    ...forms('all', ''),
    ...forms(WALL_TOPICS, '&email={email}&system={operating_system}'),
    ...forms(
      OFFER_TOPICS,
      '&email={email}&system={operating_system}&offer={offer}&goals={offer_goals}&last={last_goal}',
    ),
    ...forms(GENERAL_TOPICS, '&email={email}&phone={phone_number}'),
  ]
  return { links: Object.fromEntries(links) }
}

const NUDGES = { cohorts: ['new_nudge', 'new_nudge_25'] }
const ROVER_RETAILERS = { value: { retailers: ['amazon', 'walmart'] }, controlValue: { retailers: [] } }

const DESIGNS: Record<string, Design> = {
  ACTIVE_LINK_RETAILERS: { value: { additional: ['door_dash'] }, controlValue: { additional: [] } },
  ANDROID_GAMES_APPS_PLAYTIME_DAILY: {
    cohorts: ['low', 'mid', 'high'].flatMap((level) => [`games_only_${level}`, `games_and_apps_${level}`]),
  },
  BITLABS_GAMES_HOME_PAGE: {},
  BOOSTED_OFFER_CTA_EMOJI: { cohorts: ['no_emoji'] },
  BUTTON_LINKS_EXPERIMENT: {},
  BUTTON_PROMOTED_LINKS_EXPERIMENT: {},
  CASHOUT_NUDGE_EXISTING_USERS: NUDGES,
  CASHOUT_NUDGE_NEW_USERS: NUDGES,
  CASHOUT_PROGRESS_BAR: { cohorts: ['progress', 'pedestal'] },
  CHATGPT_LINK: { cohorts: ['noExtraConsent'] },
  DAILY_ZUVI_GAME_CARD_DESIGN_V2: { cohorts: ['ICON_ZUVIGAME_PTS', 'PTS_ZUVIGAME'] },
  DAILY_ZUVI_GAME_V3: { cohorts: ['RANDOM_15D_AFTER_SIGNUP', 'RANDOM_30D_AFTER_SIGNUP', 'test'] },
  DOORDASH_LINK_POINTS: { cohorts: ['ALWAYS_MORE', 'MORE_ON_FIX'], value: 300 },
  EARNINGS_PAGE: { cohorts: ['new_page'] },
  EMAIL_ONBOARDING: { cohorts: ['EMAIL_ONLY', 'EMAIL_AND_PLAID'] },
  EMAIL_PURCHASE_V3: { cohorts: ['ALL_RECEIPTS_V3', 'ALL_RECEIPTS_WITH_WEEKLY', 'test'] },
  EMBEDDED_SURVEYS: { cohorts: ['first5', 'top2'] },
  ERROR_CARD_DESIGN: { cohorts: ['BLACK_FIX_ERROR', 'BLACK_RE_VERIFY', 'RED_RE_VERIFY'] },
  EXPERIMENTS_EDITOR: {},
  FEATURED_GAME_HOME_PAGE_POSITION: { cohorts: ['TOP'] },
  FEATURED_GAME_RECOMMENDED: { cohorts: ['rec_engine'] },
  GAME_PAGE_REQUIREMENTS: {},
  GAMING_WEEKLY_STREAK: {
    value: { rewardType: 'progressive', baseReward: 100, startReward: 100, increment: 50, maxReward: 300 },
  },
  GHOST_MODE: {},
  GOAL_ORIENTED_OFFERS: { cohorts: ['GOAL_ORIENTED_OFFERS', 'QUICK_GAMING_ZEBIK', 'QUICK_GAMING_RANDOM'] },
  GOOGLE_FIT_EXPERIMENT: {},
  HEALTH_KIT_EXPERIMENT: { cohorts: ['shortPermissionList', 'longPermissionList', 'allAvailablePermissions'] },
  HEALTH_OPT_INS_CONTROL_CENTER_EXPERIMENT: {},
  HOME_PAGE_GAME_LIST_LENGTH: { cohorts: ['TEN_GAMES'] },
  MAGIC_RECEIPTS: {},
  MICROBLINK_BACKFILL: { value: { cap: 3, date: '2020-01-01' } },
  NATIVE_GAMES_FILTER_AND_SEARCH: { cohorts: ['FILTERS_ONLY', 'SEARCH_ONLY', 'FILTERS_AND_SEARCH'] },
  NATIVE_GAMES_IOS_ATT_NUDGE: { cohorts: ['MIGHT_NOT_RECEIVE_REWARDS_COPY', 'BETTER_TRACKING_COPY'] },
  NATIVE_OFFER_BOOSTERS_ON_TOP: {},
  NATIVE_OFFER_CARD: { cohorts: ['BIG_CARD', 'TAGS_ONLY'] },
  NATIVE_OFFER_LIMITED_CHOICES: { cohorts: ['simple_limiting', 'refreshing', 'unlocking'] },
  NATIVE_OFFERS: {},
  NETWORK_INTERCEPTOR: {},
  NEW_ACCOUNTS_PAGE: { cohorts: ['NEW_PAGE'] },
  NEW_CLAIM_ERROR_FLOWS: { cohorts: ['CONSOLIDATED', 'CLAIMS_NOT_ERRORS'] },
  OFFER_WALL_REMOVAL: {},
  PLAID_SKIP_SEP: {},
  PREMIUM_FAKE_DOOR_2025_V2: { cohorts: ['test', 'plans', 'wait_list'] },
  PREMIUM_FAKE_DOOR_PRICE_SLIDER_2025: {},
  RECEIPT_SCAN_V3: { cohorts: ['volumeOnly', 'combined', 'combinedGradual'] },
  REWARDED_VIDEO_POINTS: { value: 10, controlValue: 5 },
  ROKT_CLAIM_FEED_OFFER_EXPERIMENT: { cohorts: ['withCreditCardPlacement', 'withoutCreditCardPlacement'] },
  ROKT_RECEIPT_SCAN_OFFER_EXPERIMENT: {},
  ROVER_BACKFILL: { value: { retailer: 'amazon', cutoffDate: '2100-01-01' } },
  ROVER_COORDINATOR_TEST: {},
  ROVER_ERROR_HANDLING_SELECTIVE: {},
  ROVER_RETAILERS_ANDROID: ROVER_RETAILERS,
  ROVER_RETAILERS_IOS: ROVER_RETAILERS,
  SMS_MARKETING_ONBOARDING: {},
  SUPPORT_REDIRECT_V2_01: { cohorts: ['v1', 'v2'], value: supportLinks },
  // The app does not read this one.
  SURVEY_ORDER: {},
  WEB_NATIVE_OFFERS: { cohorts: ['viewAll', 'bigCard'] },
}

function cohortOf(experiment: string, name: string, origin: string): Assignment {
  const { value, controlValue } = DESIGNS[experiment] ?? {}
  if (name === CONTROL) return { name, value: controlValue }
  return { name, value: typeof value === 'function' ? value(origin) : value }
}

export const allExperiments = (origin: string): Experiment[] =>
  Object.entries(DESIGNS).map(([name, { cohorts = ['test'] }]) => ({
    name,
    cohorts: [CONTROL, ...cohorts].map((cohort) => cohortOf(name, cohort, origin)),
  }))

/** The maps that come with the user: "control" unless set. A cohort that was set without a value gets its usual one. */
export function experimentsOf({ experiments: assigned }: Account, origin: string) {
  const assignments = Object.keys({ ...DESIGNS, ...assigned }).map((experiment) => {
    const assignment = assigned[experiment] ?? { name: CONTROL }
    return [experiment, { ...cohortOf(experiment, assignment.name, origin), ...assignment }] as const
  })
  return { experiments: {}, experimentsV2: Object.fromEntries(assignments) }
}
