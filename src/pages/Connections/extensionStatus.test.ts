import { afterEach, expect, test, vi } from 'vitest'
import { extensionRowOf } from './extensionStatus'

afterEach(() => void vi.useRealTimers())

test.each([
  ['2025-06-20T00:05', 'Last reward: Today at 12:05 AM'],
  ['2025-06-17T15:30', 'Last reward: Tuesday at 03:30 PM'],
  ['2025-06-14T00:00', 'Last reward: 06/14 at 12:00 AM'],
  ['2025-06-13T11:59', 'Double check you are logged in'],
  ['never', undefined],
  [null, undefined],
])('a last reward at %s reads "%s"', (time, detail) => {
  vi.setSystemTime('2025-06-20T12:00')
  expect(extensionRowOf(time)?.detail).toBe(detail)
})
