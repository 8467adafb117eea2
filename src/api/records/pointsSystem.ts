import { wholePoints } from '../../utils/points'
import { isRecord } from '../../utils/records'

export const SPEND_BANDS = ['< $10', '$10-50', '$50-100', '$100+'] as const

export type SpendBands = Record<(typeof SPEND_BANDS)[number], number>

/** The points for each reward action. Where an amount may be absent, the screen that shows it has its own fallback. */
export type PointsSystemMap = {
  transaction: SpendBands
  linked_account_transaction?: Partial<SpendBands>
  scan_volume_bonus: { VOLUME_ONLY_AND_COMBINED_BONUS: number; COMBINED_GRADUAL_BONUS: number }
  scan_week_streak_bonus: number
  link_bank_account: number
  link_retailer_account: number
  retailer_weekly: number
  email_sync: number
  link_email?: number
  healthkit_weekly?: number
  googlefit_weekly?: number
  chatgpt_linking_incentive?: number
  chatgpt_weekly?: number
}

const NO_BANDS = { '< $10': 0, '$10-50': 0, '$50-100': 0, '$100+': 0 }

/** The amounts that screens show without a fallback, so they are never absent. */
const ALWAYS_THERE = {
  transaction: NO_BANDS,
  scan_volume_bonus: { VOLUME_ONLY_AND_COMBINED_BONUS: 0, COMBINED_GRADUAL_BONUS: 0 },
  scan_week_streak_bonus: 0,
  link_bank_account: 0,
  link_retailer_account: 0,
  retailer_weekly: 0,
  email_sync: 0,
}

export const INITIAL_POINTS_MAP: PointsSystemMap = {
  ...ALWAYS_THERE,
  linked_account_transaction: NO_BANDS,
  healthkit_weekly: 0,
  chatgpt_linking_incentive: 0,
  chatgpt_weekly: 0,
}

export const isPointsSystemMap = (body: Record<string, unknown>) =>
  Object.keys(INITIAL_POINTS_MAP).some((action) => action in body)

function amountsOf(record: unknown): Record<string, number> {
  const amounts = Object.entries(isRecord(record) ? record : {}).filter(
    ([, amount]) => typeof amount === 'number' || typeof amount === 'string',
  )
  return Object.fromEntries(amounts.map(([name, amount]) => [name, wholePoints(amount)]))
}

/** The table from the server or a stored copy, with every amount a whole number. */
export const readPointsSystemMap = (map: Record<string, unknown>): PointsSystemMap => ({
  ...ALWAYS_THERE,
  ...amountsOf(map),
  transaction: { ...NO_BANDS, ...amountsOf(map.transaction) },
  linked_account_transaction: amountsOf(map.linked_account_transaction),
  scan_volume_bonus: { ...ALWAYS_THERE.scan_volume_bonus, ...amountsOf(map.scan_volume_bonus) },
})
