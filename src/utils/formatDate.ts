import dayjs from 'dayjs'
import { readDate, type Moment } from './dates'

/**
 * Formats a moment in local time with a dayjs pattern such as "MMM D, YYYY"; an empty string if it is invalid. For
 * pages only, to keep dayjs out of the startup script.
 */
export function formatDate(moment: Moment | null | undefined, pattern: string): string {
  const date = dayjs(readDate(moment ?? NaN))
  return date.isValid() ? date.format(pattern) : ''
}
