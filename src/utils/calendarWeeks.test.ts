import { expect, test } from 'vitest'
import { fillInMissingCalendarWeekStartDates, rewardedWeeks } from './calendarWeeks'
import { readDate } from './dates'

const weeksOf = (...times: string[]) => rewardedWeeks(times.map((createdAt) => ({ createdAt })))

test('rewards give one row per week, which begins on Sunday in local time', () => {
  expect(weeksOf('2024-03-09T23:59:00', 'never', '2024-03-10T00:01:00', '2024-03-04')).toEqual([
    { date: '2024-03-10', displayedDate: 'Mar 10, 2024', hasPoints: true },
    { date: '2024-03-03', displayedDate: 'Mar 03, 2024', hasPoints: true },
  ])
})

test.each([
  ['2024-03-26', '03-24+ 03-17 03-10+ 03-03+'],
  ['2024-04-06', '03-24+ 03-17 03-10+ 03-03+'],
  ['2024-04-14', '04-07 03-31 03-24+ 03-17 03-10+ 03-03+'],
])('on %s the weeks without a reward are filled in up to last week', (today, expected) => {
  const weeks = weeksOf('2024-03-03', '2024-03-10', '2024-03-24')
  const rows = fillInMissingCalendarWeekStartDates(weeks, readDate(today).getTime())
  expect(rows.map(({ date, hasPoints }) => date.slice(5) + (hasPoints ? '+' : '')).join(' ')).toBe(expected)
})

test('a history without rewards has no rows', () => {
  expect(fillInMissingCalendarWeekStartDates([])).toEqual([])
})
