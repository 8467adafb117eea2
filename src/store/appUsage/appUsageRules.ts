import type { UnknownAction } from '@reduxjs/toolkit'
import { startOfDay, wholeDaysBetween } from '../../utils/dates'
import { HOUR } from '../../utils/time'
import { createPolicyAuth } from '../policyAuthorization/policyAuthorizationOperations'
import type { RootState } from '../rootReducer'

const A_WEEK_IN_HOURS = 168

/** Whole hours, a week at most. Negative for a future date and NaN for an unreadable one: then no upload is due. */
export const calculateHoursSinceLastFetch = (date: string | null) =>
  date ? Math.min(Math.floor((Date.now() - Date.parse(date)) / HOUR), A_WEEK_IN_HOURS) : A_WEEK_IN_HOURS

export const isUploadDue = (hours: number, hasUsageAccess: boolean) => hours >= (hasUsageAccess ? 3 : 24)

/** How many days before today to read: all since the last upload, but none from before sharing has begun. */
export function daysToRead(hours: number, sharedSince: string | null) {
  const days = Math.floor(hours / 24)
  if (!sharedSince) return days
  // Negative after the clock was set back.
  return Math.min(days, Math.max(0, wholeDaysBetween(startOfDay(sharedSince), Date.now())))
}

/**
 * Runs after every action, and notes when somebody says "yes" to sharing. A first "yes" that is only read from the server
 * was given earlier.
 */
export function noteSharingStart(before: RootState | undefined, state: RootState, action: UnknownAction): RootState {
  const [was, is] = [before, state].map((at) => at?.policyAuthorization.app_usage_data_playtime_rewards)
  if (was || !is || (was === undefined && !createPolicyAuth.fulfilled.match(action))) return state
  return { ...state, appUsage: { ...state.appUsage, sharedSince: new Date().toISOString() } }
}
