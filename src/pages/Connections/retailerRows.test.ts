import { afterEach, beforeEach, expect, test, vi } from 'vitest'
import type { RetailerLinkStatus } from '../../store/linkedAccount/linkedRetailer'
import { getSyncText as classicSyncText } from './classic/getSyncText'
import { sortByStatus } from './retailerRows'
import { getSyncText as sectionSyncText } from './sections/getSyncText'

beforeEach(() => void vi.setSystemTime('2025-01-03T08:00'))
afterEach(() => void vi.useRealTimers())

test('broken retailers come first, then linked ones, and extra keys last in their status', () => {
  const statuses: Record<string, RetailerLinkStatus> = {
    kroger: 'ERROR',
    amazon: 'LINKED',
    cvs: 'LINKED',
    walmart: 'LOADING',
    starbucks: 'LINKING',
  }
  const keys = ['nike', 'heb', 'cvs', 'amazon', 'walmart', 'starbucks', 'target', 'kroger']
  expect(sortByStatus(keys, (key) => statuses[key]).join(' ')).toBe(
    'kroger amazon cvs walmart target starbucks heb nike',
  )
})

test.each([
  [{ year: 2025, month: 0, day: 3 }, false, 'Automatically synced today'],
  [{ year: 2025, month: 0, day: 1 }, false, 'Automatically synced 2 days ago'],
  [{ year: 2024, month: 11, day: 30 }, false, 'Automatically synced 4 days ago'],
  ['2025-01-02T23:00', false, 'Automatically synced yesterday'],
  ['2025-01-02T23:00', true, 'Automatically synced today'],
  ['2025-01-09T08:00', true, 'Automatically synced today'],
  ['soon', true, 'Automatic sync scheduled'],
  [undefined, false, 'Automatic sync scheduled'],
])('a classic row synced %j (Rover: %s) reads "%s"', (date, isRover, text) => {
  expect(classicSyncText(date, isRover)).toBe(text)
})

test.each([
  ['2025-01-03T20:00', 'Synced today'],
  ['2025-01-02T23:00', 'Synced yesterday'],
  ['2024-12-24T09:00', 'Synced 10 days ago'],
  ['2025-01-04T00:00', 'Sync scheduled'],
  ['soon', 'Sync scheduled'],
  [undefined, 'Sync scheduled'],
])('a sectioned row synced %s reads "%s"', (time, text) => {
  expect(sectionSyncText(time)).toBe(text)
})
