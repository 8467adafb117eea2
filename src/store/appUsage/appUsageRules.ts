import { HOUR } from '../../utils/time'
import type { RootState } from '../rootReducer'

const A_WEEK_IN_HOURS = 168

/** Whole hours, a week at most. Negative for a future date and NaN for an unreadable one: then no upload is due. */
export const calculateHoursSinceLastFetch = (date: string | null) =>
  date ? Math.min(Math.floor((Date.now() - Date.parse(date)) / HOUR), A_WEEK_IN_HOURS) : A_WEEK_IN_HOURS

export const isUploadDue = (hours: number, hasUsageAccess: boolean) => hours >= (hasUsageAccess ? 3 : 24)

/**
 * Runs after every action, and notes when somebody switches sharing on again: earlier usage is not uploaded then. A
 * first "yes" does share the last week, which pays the first rewards at once.
 */
export function noteSharingStart(before: RootState | undefined, state: RootState): RootState {
  const [was, is] = [before, state].map((at) => at?.policyAuthorization.app_usage_data_playtime_rewards)
  if (was !== false || !is) return state
  return { ...state, appUsage: { ...state.appUsage, sharedSince: new Date().toISOString() } }
}
