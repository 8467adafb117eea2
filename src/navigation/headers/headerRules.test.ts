/*
 * Checks the header's pure rules: initials taken from incomplete names, and progress towards the
 * cash-out minimum.
 */
import { expect, test } from 'vitest'
import { cashoutProgress, initialsOf } from './headerRules'

test.each([
  ['ann', 'lee', 'AL'],
  ['ann', '', 'A'],
  [undefined, 'lee', 'L'],
  ['', undefined, ''],
  ['𠮷田', ' élan', '𠮷É'],
])('%s %s has the initials "%s"', (firstName, lastName, initials) => {
  expect(initialsOf({ firstName, lastName })).toBe(initials)
})

// A negative balance adds to the remainder (3000 + 200 = 3200) but keeps the fill at 0. A minimum
// of 0 counts as reached, which avoids dividing by it.
test.each([
  [0, 3000, { isReached: false, remaining: 3000, fill: 0 }],
  [2400, 3000, { isReached: false, remaining: 600, fill: 0.8 }],
  [3000, 3000, { isReached: true, remaining: 0, fill: 1 }],
  [4200, 3000, { isReached: true, remaining: 0, fill: 1 }],
  [-200, 3000, { isReached: false, remaining: 3200, fill: 0 }],
  [0, 0, { isReached: true, remaining: 0, fill: 1 }],
])('%i points against a minimum of %i', (points, minimum, progress) => {
  expect(cashoutProgress(points, minimum)).toEqual(progress)
})
