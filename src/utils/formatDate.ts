import dayjs from 'dayjs'
import { readDate, startOfDay, wholeDaysBetween, type Moment } from './dates'

/**
 * Formats a moment in local time with a dayjs pattern such as "MMM D, YYYY"; an empty string if it is invalid. For
 * pages only, to keep dayjs out of the startup script.
 */
export function formatDate(moment: Moment | null | undefined, pattern: string): string {
  const date = dayjs(readDate(moment ?? NaN))
  return date.isValid() ? date.format(pattern) : ''
}

/** The weekday's name for a day two to six days ahead; any other day in the given pattern. */
export function weekdayOrDate(moment: Moment, pattern: string): string {
  const daysAhead = wholeDaysBetween(startOfDay(), startOfDay(moment))
  return formatDate(moment, daysAhead >= 2 && daysAhead <= 6 ? 'dddd' : pattern)
}
