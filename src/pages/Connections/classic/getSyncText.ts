import { readSyncDate, type SyncDate } from '../../../store/linkedAccount/linkedRetailer'
import { daysAgoText, wholeDaysBetween } from '../../../utils/dates'
import { DAY } from '../../../utils/time'

/** Only the month and the day count. A day that is still to come this year is last year's. */
function daysSinceDayOfYear(date: Date) {
  const now = new Date()
  const inYear = (year: number) => new Date(year, date.getMonth(), date.getDate())
  const thisYear = inYear(now.getFullYear())
  return wholeDaysBetween(thisYear > now ? inYear(now.getFullYear() - 1) : thisYear, now)
}

/** Rover's rows count periods of 24 hours, Microblink's calendar days. */
export function getSyncText(syncDate: SyncDate | undefined, isRover: boolean) {
  const date = syncDate && readSyncDate(syncDate)
  if (!date || Number.isNaN(date.getTime())) return 'Automatic sync scheduled'
  const days = isRover ? Math.max(0, Math.trunc((Date.now() - date.getTime()) / DAY)) : daysSinceDayOfYear(date)
  return `Automatically synced ${daysAgoText(days)}`
}
