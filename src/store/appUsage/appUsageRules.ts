import type { UnknownAction } from '@reduxjs/toolkit'
import { HOUR } from '../../utils/time'
import { createPolicyAuth } from '../policyAuthorization/policyAuthorizationOperations'
import type { RootState } from '../rootReducer'

const A_WEEK_IN_HOURS = 168

/** Whole hours, a week at most. Negative for a future date and NaN for an unreadable one: then no upload is due. */
export const calculateHoursSinceLastFetch = (date: string | null) =>
  date ? Math.min(Math.floor((Date.now() - Date.parse(date)) / HOUR), A_WEEK_IN_HOURS) : A_WEEK_IN_HOURS

export const isUploadDue = (hours: number, hasUsageAccess: boolean) => hours >= (hasUsageAccess ? 3 : 24)

/**
 * Runs after every action. Whoever allows sharing does not share what came before. A first "yes" that was only read from
 * the server was given earlier, on another phone.
 */
export function shareFromNowOn(before: RootState | undefined, state: RootState, action: UnknownAction): RootState {
  const [was, is] = [before, state].map((at) => at?.policyAuthorization.app_usage_data_playtime_rewards)
  if (!is || was) return state
  if (was === undefined && !createPolicyAuth.fulfilled.match(action)) return state
  return { ...state, appUsage: { ...state.appUsage, sharedSince: new Date().toISOString() } }
}
