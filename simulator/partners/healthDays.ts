import { addDays, startOfDay, wholeDaysBetween } from '../../src/utils/dates'

/** Each day that a query touches, with the steps that the phone's owner walked on it. */
export function healthDays({ startDate, endDate }: { startDate: string; endDate: string }) {
  const first = startOfDay(startDate)
  return Array.from({ length: wholeDaysBetween(first, endDate) + 1 }, (_, index) => {
    const day = addDays(first, index)
    return { day, steps: 5200 + 640 * day.getDay() }
  })
}
