import { TASK_TYPE_RETAILER_WEEKLY } from '../../api/records/taskTypes'
import { DAY } from '../../utils/time'
import type { ClaimType, StackedClaim } from './stackedClaim'
import { isSurvey } from './taskRules'

const BROKEN_LINKS: ClaimType[] = [
  'RETAILER_ERROR',
  'LOCATION_ACTIVATION_ERROR',
  'HEALTH_ERROR',
  'GOOGLE_FIT_ERROR',
  'PLAID_ERROR',
  'GMAIL_ERROR',
  'CHATGPT_ERROR',
  'CONSOLIDATED_CONNECTION_ERROR',
]

export const looksLikeError = ({ type }: StackedClaim) => BROKEN_LINKS.includes(type)

/** The weekly bonus of a broken retailer looks like any claim, but it too starts a repair. */
export const isRepair = (claim: StackedClaim) => looksLikeError(claim) || isWeeklyFix(claim)

const isWeeklyFix = ({ type }: StackedClaim) => type === 'RETAILER_WEEKLY_ERROR_FIX_CLAIM'

/** A retailer's weekly bonus, earned or still to earn. */
export const isWeeklyBonus = (claim: StackedClaim) =>
  isWeeklyFix(claim) || (claim.type === 'STANDARD' && claim.task.type === TASK_TYPE_RETAILER_WEEKLY)

export function actionLabel(claim: StackedClaim, isReVerify: boolean): string {
  if (claim.type === 'CHUNK_SYNC') return 'Sync Now'
  if (!looksLikeError(claim)) return 'Claim'
  return isReVerify ? 'Re-verify' : 'Fix Error'
}

export function detailLine(claim: StackedClaim): string {
  const { description, amount = 0 } = claim.displayData
  return [description, amount > 0 && `$${amount}`, isWeeklyBonus(claim) && 'Auto sync'].filter(Boolean).join(' · ')
}

/** Rounded down, so that a card never promises more than it pays. */
export const claimFigure = (points: number) => (points >= 1000 ? `${Math.floor(points / 1000)}K` : String(points))

/** The analytics properties of a repair card. */
export const errorProperties = (claim: StackedClaim) => ({
  source: 'stacked_claims',
  error_type: claim.type.toLowerCase(),
  ...('retailerId' in claim && { retailer_id: claim.retailerId }),
  ...('connectionErrors' in claim && { error_count: claim.connectionErrors.length }),
})

const PROMPTS: ClaimType[] = ['CHUNK_SYNC', 'APP_REVIEW', 'DATA_PERMISSIONS']

/** Cards that are hidden once they have opened their page. All others stay until claimed, answered or repaired. */
export const isHiddenByAction = ({ type }: StackedClaim) => PROMPTS.includes(type)

/** A survey is claimed on its own page, if it is answered there. */
export const isClaimedAtOnce = (claim: StackedClaim) => claim.type === 'STANDARD' && !isSurvey(claim.task)

export type HiddenClaim = { id: string; hiddenAt: number }

/** A card stays hidden for a day, in both directions: the clock may have been ahead. */
export const stillHidden = (hidden: HiddenClaim[]) =>
  hidden.filter(({ hiddenAt }) => Math.abs(Date.now() - hiddenAt) < DAY)
