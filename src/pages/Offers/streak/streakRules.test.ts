import { expect, test } from 'vitest'
import { counterWeeks, detailsWeeks } from './streakRules'

test.each([
  [0, 1],
  [3, 1],
  [4, 4],
  [5, 4],
  [7, 5],
  [9, 9],
])('the counter of a streak of %i weeks begins at week %i', (streak, first) => {
  expect(counterWeeks(streak)).toEqual([first, first + 1, first + 2, first + 3, first + 4])
})

test.each([
  [0, false, 1],
  [1, true, 1],
  [2, false, 1],
  [2, true, 2],
  [9, false, 8],
  [9, true, 9],
])('the details of a streak of %i weeks (active: %s) begin at week %i', (weekStreak, activeThisWeek, first) => {
  expect(detailsWeeks({ weekStreak, activeThisWeek })).toEqual([first, first + 1, first + 2, first + 3, first + 4])
})
