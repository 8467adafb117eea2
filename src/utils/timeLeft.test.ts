import { expect, test } from 'vitest'
import { timeLeftUntil } from './timeLeft'

const NOW = Date.parse('2025-03-01T12:00:00Z')

test.each([
  ['2025-03-03T15:04:05Z', { days: 2, hours: 3, minutes: 4, seconds: 5 }],
  [NOW + 59_001, { totalSeconds: 60, minutes: 1, seconds: 0 }],
  [NOW + 1, { totalSeconds: 1 }],
])('the time left until %s', (deadline, left) => {
  expect(timeLeftUntil(deadline, NOW)).toMatchObject(left)
})

test.each([NOW, NOW - 1, '', 'soon', null, undefined])('no time is left until %j', (deadline) => {
  expect(timeLeftUntil(deadline, NOW)).toBeUndefined()
})
