import { alphabetically } from './alphabetically'
import { addDays, localDay, readDate, startOfSundayWeek, type Moment } from './dates'
import { formatDate } from './formatDate'

/** One week of a history list. `date` is its Sunday as "YYYY-MM-DD", `displayedDate` the same day for the user. */
export type CalendarWeekRow = { date: string; displayedDate: string; hasPoints: boolean }

/** The row of the week that contains the moment. */
export function calendarWeekRow(moment: Moment, hasPoints = true, pattern = 'MMM DD, YYYY'): CalendarWeekRow {
  const sunday = startOfSundayWeek(moment)
  return { date: localDay(sunday), displayedDate: formatDate(sunday, pattern), hasPoints }
}

export const newestWeekFirst = (a: CalendarWeekRow, b: CalendarWeekRow) => alphabetically(b.date, a.date)

/** One row for each week that has a reward, newest first. Rewards with an unreadable date are left out. */
export function rewardedWeeks(rewards: { createdAt: Moment }[]): CalendarWeekRow[] {
  const weeks = rewards.map(({ createdAt }) => calendarWeekRow(createdAt)).filter((week) => week.displayedDate)
  return [...new Map(weeks.map((week) => [week.date, week])).values()].sort(newestWeekFirst)
}

/** Every week from the oldest given one to last week, or to the newest given one if that is later. Newest first. */
export function fillInMissingCalendarWeekStartDates(weeks: CalendarWeekRow[], now = Date.now()): CalendarWeekRow[] {
  const dates = weeks.map(({ date }) => date).sort()
  if (dates.length === 0) return []
  const lastWeek = localDay(addDays(startOfSundayWeek(now), -7))
  const newest = dates[dates.length - 1]
  const rows = []
  const oldest = readDate(dates[0])
  for (let day = readDate(newest > lastWeek ? newest : lastWeek); day >= oldest; day = addDays(day, -7)) {
    rows.push(calendarWeekRow(day, dates.includes(localDay(day))))
  }
  return rows
}
