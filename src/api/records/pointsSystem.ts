import * as v from 'valibot'
import { partial, points, record, required, someOf, type Infer } from '../fields'
import { BASE_POINTS_MAP } from './defaults'

export const SPEND_BANDS = ['< $10', '$10-50', '$50-100', '$100+'] as const

const bandsOf = <Amount>(amount: Amount) => ({ '< $10': amount, '$10-50': amount, '$50-100': amount, '$100+': amount })

/** The points for each reward action. Where an amount may be absent, the screen that shows it has its own fallback. */
export const PointsSystemMap = v.pipe(
  someOf({
    transaction: record(bandsOf(points)),
    linked_account_transaction: partial(bandsOf(required.points)),
    scan_volume_bonus: record({ VOLUME_ONLY_AND_COMBINED_BONUS: points, COMBINED_GRADUAL_BONUS: points }),
    scan_week_streak_bonus: required.points,
    link_bank_account: required.points,
    link_retailer_account: required.points,
    retailer_weekly: required.points,
    email_sync: required.points,
    link_email: required.points,
    healthkit_weekly: required.points,
    googlefit_weekly: required.points,
    chatgpt_linking_incentive: required.points,
    chatgpt_weekly: required.points,
  }),
  v.transform((map) => ({ ...BASE_POINTS_MAP, ...map })),
)
export type PointsSystemMap = Infer<typeof PointsSystemMap>
