import { expect, test, vi } from 'vitest'
import {
  addDays,
  daysLeftInWeek,
  daysLeftText,
  isOlderThanDays,
  localDay,
  startOfDay,
  startOfIsoWeek,
  startOfSundayWeek,
  wholeDaysBetween,
  zoneMidnight,
} from './dates'
import { formatDate } from './formatDate'

test.each(['America/Los_Angeles', 'Pacific/Auckland'])('in %s a bare date is that very day', (zone) => {
  vi.stubEnv('TZ', zone)

  expect(localDay('2025-03-09')).toBe('2025-03-09')
  expect(formatDate('2025-03-09', 'ddd, MMM D h:mm A')).toBe('Sun, Mar 9 12:00 AM')
})

test.each([undefined, null, '', 'soon'])('%j is shown as no date at all', (moment) => {
  expect(formatDate(moment, 'MMM D')).toBe('')
})

test.each([
  ['2025-03-03T00:00', '7 days left', '2025-03-03', '2025-03-02'],
  ['2025-03-08T23:59', '2 days left', '2025-03-03', '2025-03-02'],
  ['2025-03-09T23:59', 'Last Day', '2025-03-03', '2025-03-09'],
])('at %s the week has "%s"', (now, text, monday, sunday) => {
  vi.stubEnv('TZ', 'America/Los_Angeles')

  expect(daysLeftText(daysLeftInWeek(now))).toBe(text)
  expect([startOfIsoWeek(now), startOfSundayWeek(now)]).toEqual([
    new Date(`${monday}T00:00`),
    new Date(`${sunday}T00:00`),
  ])
})

test('a day with a clock change counts as one day', () => {
  vi.stubEnv('TZ', 'America/Los_Angeles')
  vi.setSystemTime('2025-03-16T12:00')

  expect(wholeDaysBetween('2025-03-09', '2025-03-10')).toBe(1)
  expect(['2025-03-01T12:00', '2025-03-01T12:01', undefined].map((day) => isOlderThanDays(day, 15))).toEqual([
    true,
    false,
    false,
  ])
})

test.each([
  ['America/Santiago', '2025-09-07'],
  ['Africa/Cairo', '2025-04-25'],
])('in %s the day that begins at one o’clock is a whole day too', (zone, day) => {
  vi.stubEnv('TZ', zone)

  expect(startOfDay(day).getHours()).toBe(1)
  expect(wholeDaysBetween(startOfDay(`${day}T12:00`), startOfDay(addDays(day, 1)))).toBe(1)
})

test.each([
  ['America/Los_Angeles', '2025-06-05T06:59:59Z', 1, '2025-06-05T07:00Z'],
  ['America/Los_Angeles', '2025-03-09T20:00Z', 0, '2025-03-09T08:00Z'],
  ['America/Los_Angeles', '2025-11-02T07:30Z', 1, '2025-11-03T08:00Z'],
  ['Australia/Melbourne', '2025-04-06T05:00Z', 0, '2025-04-05T13:00Z'],
])('in %s, seen from %s, midnight %i days on is %s', (zone, now, daysLater, midnight) => {
  expect(zoneMidnight(zone, Date.parse(now), daysLater)).toBe(Date.parse(midnight))
})
