import { expect, test, vi } from 'vitest'
import { getVideoTimeLeft as timeLeftToday } from './dailyAdRules'
import { getVideoTimeLeft, pillRows } from './streakRules'

test.each([
  [0, false, [], 0, ''],
  [1, false, [0, 5], 0, '1 5 unwatched, 2 10 coming'],
  [1, true, [0, 5], 2, '1 fire twice, 2 10 coming'],
  [2, false, [2, 4, 6, 8], 0, '1 fire past, 2 7 unwatched, 3 9 coming, 4 11 coming, 5 13 coming'],
  [4, true, [2, 4, 6, 8], 1, '3 fire past, 4 check once, 5 9 coming, 6 11 coming, 7 13 coming'],
  [4, true, [2], 3, '3 fire past, 4 check full, 5 0 coming, 6 0 coming, 7 0 coming'],
])('the pills of day %i (watched: %s)', (day, activeToday, forecast, count, expected) => {
  const pills = pillRows({ day, activeToday, forecast }, 5, count).flat()
  expect(pills.map((pill) => `${pill.day} ${pill.content} ${pill.look}`).join(', ')).toBe(expected)
})

test('a long forecast is cut into rows of five, and ends after 100 days', () => {
  const rows = (days: number) => pillRows({ day: 3, activeToday: false, forecast: Array(days).fill(1) }, 5, 0)
  expect(rows(12).map((row) => row.length)).toEqual([5, 5, 3])
  expect(rows(200).flat().at(-1)?.day).toBe(101)
})

test.each([
  ['2026-05-20T03:12:40Z', '3 hr 12 min'],
  ['2026-05-20T02:00:00Z', '2 hr'],
  ['2026-05-21T02:05:00Z', '26 hr 5 min'],
  ['2026-05-19T22:00:00Z', '0 min'],
  ['soon', '0 min'],
])('at midnight a streak that lapses at %s has %s', (expiresAt, text) => {
  vi.setSystemTime('2026-05-20T00:00:00Z')
  expect(getVideoTimeLeft(expiresAt)).toBe(text)
})

test.each([
  ['18:56:40', '5 hrs 3 mins left'],
  ['22:59:00', '1 hr 1 min left'],
  ['23:59:30', '0 min left'],
  ['00:00:00', '24 hrs left'],
])('at %s UTC the day has %s', (time, text) => {
  vi.setSystemTime(`2026-05-20T${time}Z`)
  expect(timeLeftToday()).toBe(text)
})
