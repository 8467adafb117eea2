import { startOfDay, wholeDaysBetween } from '../../utils/dates'
import { HOUR } from '../../utils/time'
import type { RootState } from '../rootReducer'

const A_WEEK_IN_HOURS = 168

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
 * Runs after every action, and notes when somebody who had said "no" says "yes": what they used meanwhile stays on the
 * phone. A first "yes" shares the week before it, which pays the first rewards.
 */
export function noteSharingStart(before: RootState | undefined, state: RootState): RootState {
  const [was, is] = [before, state].map((at) => at?.policyAuthorization.app_usage_data_playtime_rewards)
  if (was !== false || !is) return state
  return { ...state, appUsage: { ...state.appUsage, sharedSince: new Date().toISOString() } }
}
