// What sections start with. Kept apart from the schemas, so that creating the store does not load valibot.
import type { PointsSystemMap } from './pointsSystem'

export const DEFAULT_CASHOUT_LIMIT = 3000

export const DEFAULT_REFERRAL_BONUS = {
  giveReferralBonus: 250,
  receiveReferralBonus: 250,
  referralThreshold: 1000,
}

const NO_BANDS = { '< $10': 0, '$10-50': 0, '$50-100': 0, '$100+': 0 }

/** The amounts that screens show without a fallback, so they are never absent. */
export const BASE_POINTS_MAP = {
  transaction: NO_BANDS,
  scan_volume_bonus: { VOLUME_ONLY_AND_COMBINED_BONUS: 0, COMBINED_GRADUAL_BONUS: 0 },
  scan_week_streak_bonus: 0,
  link_bank_account: 0,
  link_retailer_account: 0,
  retailer_weekly: 0,
  email_sync: 0,
}

export const INITIAL_POINTS_MAP: PointsSystemMap = {
  ...BASE_POINTS_MAP,
  linked_account_transaction: NO_BANDS,
  healthkit_weekly: 0,
  chatgpt_linking_incentive: 0,
  chatgpt_weekly: 0,
}
