import { HOUR } from '../../utils/time'

const A_WEEK_IN_HOURS = 168

/** Whole hours, a week at most. Negative for a future date and NaN for an unreadable one: then no upload is due. */
export const calculateHoursSinceLastFetch = (date: string | null) =>
  date ? Math.min(Math.floor((Date.now() - Date.parse(date)) / HOUR), A_WEEK_IN_HOURS) : A_WEEK_IN_HOURS

export const isUploadDue = (hours: number, hasUsageAccess: boolean) => hours >= (hasUsageAccess ? 3 : 24)
