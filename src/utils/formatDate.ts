import dayjs from 'dayjs'
import { readDate, type Moment } from './dates'

/**
 * A moment in the phone's time zone, by a dayjs pattern such as "MMM D, YYYY"; the empty text if it cannot be read.
 * For pages only: what the start imports must not bring dayjs with it.
 */
export function formatDate(moment: Moment | null | undefined, pattern: string): string {
  const date = dayjs(readDate(moment ?? NaN))
  return date.isValid() ? date.format(pattern) : ''
}
