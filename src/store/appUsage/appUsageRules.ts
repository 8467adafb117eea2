import { startOfDay, wholeDaysBetween } from '../../utils/dates'
import { HOUR } from '../../utils/time'
import { hasRead } from '../pendingRequests/pendingRequestsRules'
import { getPolicyAuths } from '../policyAuthorization/policyAuthorizationOperations'
import { openRefusalOf } from '../policyAuthorization/refusalRules'
import type { RootState } from '../rootReducer'

const A_WEEK_IN_HOURS = 168
const PLAYTIME = 'app_usage_data_playtime_rewards'

/** Whole hours, a week at most. Negative for a future date and NaN for an unreadable one: then no upload is due. */
export const calculateHoursSinceLastFetch = (date: string | null) =>
  date ? Math.min(Math.floor((Date.now() - Date.parse(date)) / HOUR), A_WEEK_IN_HOURS) : A_WEEK_IN_HOURS

export const isUploadDue = (hours: number, hasUsageAccess: boolean) => hours >= (hasUsageAccess ? 3 : 24)

/** How many days before today to read: all since the last upload, but none from before `sharedSince`. */
export function daysToRead(hours: number, sharedSince: string | null) {
  const days = Math.floor(hours / 24)
  if (!sharedSince) return days
  // Negative after the clock was set back.
  return Math.min(days, Math.max(0, wholeDaysBetween(startOfDay(sharedSince), Date.now())))
}

/**
 * Runs after every action. What somebody used between a withdrawal and their next "yes" stays on the phone. A first "yes"
 * shares the week before it, which pays the first rewards, also if they had declined at first. A "no" from before the
 * consents were read, or from another phone, may have been a withdrawal, and counts as one.
 */
export function noteSharingStart(before: RootState | undefined, state: RootState): RootState {
  const [was, is] = [before, state].map((at) => at?.policyAuthorization[PLAYTIME])
  if (!before || was === is || is === undefined) return state
  const { appUsage } = state
  if (is) {
    const sharedSince = was === false && !appUsage.hasOnlyDeclined ? new Date().toISOString() : appUsage.sharedSince
    return { ...state, appUsage: { ...appUsage, sharedSince, hasOnlyDeclined: false } }
  }
  // Until the server has it, a "no" that was pressed on this phone is an open refusal.
  const isFromHere = openRefusalOf(state, { policyName: PLAYTIME, authorized: false }) !== undefined
  const isFirstAnswer = was === undefined && isFromHere && hasRead(before, getPolicyAuths)
  return isFirstAnswer ? { ...state, appUsage: { ...appUsage, hasOnlyDeclined: true } } : state
}
