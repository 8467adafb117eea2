import { afterEach, expect, test, vi } from 'vitest'
import { nextGameDay } from '../../../store/zuviGame/gameDay'
import { gameToGameName, getGameIcon, getTimeUntilPSTMidnight } from './games'

afterEach(() => {
  vi.useRealTimers()
  vi.restoreAllMocks()
})

test.each([
  ['2025-07-15T20:30:00Z', '2025-07-16T07:00:00Z'],
  ['2025-01-16T07:30:00Z', '2025-01-16T08:00:00Z'],
])('a bonus play earned at %s lasts until %s, also on a phone without time zone data', (now, end) => {
  vi.spyOn(Intl.DateTimeFormat.prototype as { format: unknown }, 'format', 'get').mockImplementation(() => {
    throw new RangeError('Invalid time zone')
  })
  expect(nextGameDay(Date.parse(now))).toBe(Date.parse(end))
})

test.each([
  ['in summer', '2025-07-15T20:30:00Z', '10hr 30min'],
  ['in winter, dropping the seconds', '2025-01-15T21:30:40Z', '10hr 29min'],
  ['at 11 p.m. in November', '2025-11-21T07:00:00Z', '1hr 0min'],
  ['in early March', '2025-03-03T20:30:00Z', '11hr 30min'],
  ['at midnight', '2025-07-15T07:00:00Z', '24hr 0min'],
  ['on the day the clocks go back', '2025-11-02T07:30:00Z', '24hr 30min'],
])('the countdown runs to midnight in Los Angeles %s', (_, now, text) => {
  vi.useFakeTimers({ now: new Date(now) })
  expect(getTimeUntilPSTMidnight()).toBe(text)
})

test('an unknown game keeps its name and gets the Mini Solitaire icon', () => {
  expect([gameToGameName('constructor'), getGameIcon('constructor')]).toEqual(['constructor', 'SolitaireSprint'])
})
