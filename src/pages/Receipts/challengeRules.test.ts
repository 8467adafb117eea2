import { expect, test } from 'vitest'
import { deadlineText, checkedScans, streakBoard, streakEmoji } from './challengeRules'

test.each([
  ['combined', 9, false, 7],
  ['combined', 7, false, 7],
  [undefined, 3, true, 3],
  ['combinedGradual', 5, false, 0],
  ['combinedGradual', 5, true, 5],
  ['combinedGradual', 7, true, 2],
  ['combinedGradual', 12, false, 5],
])('%s with %i scans (after a scan: %s) ticks %i circles', (cohort, volume, successState, checked) => {
  expect(checkedScans(cohort, volume, successState)).toBe(checked)
})

test.each([
  [1, 1, 52, 'cat'],
  [22, 1, 52, 'female-singer'],
  [52, 1, 52, 'closed_umbrella'],
  [53, 53, 104, 'cat'],
])('a streak of %i shows weeks %i to %i, and ends with "%s"', (streak, first, last, emoji) => {
  const rows = streakBoard(streak)
  expect([rows[0][0], rows[3][12], streakEmoji(streak)]).toEqual([first, last, emoji])
})

test.each([
  [new Date(2025, 5, 2, 19), 'Before Monday 7:00 PM'],
  [new Date(2025, 5, 4, 11), 'Before Wednesday 11:00 AM'],
])('a first-scan bonus that ends at %s says "%s"', (end, text) => {
  expect(deadlineText(end.getTime()).replace(/\s/g, ' ')).toBe(text)
})
