import { expect, test } from 'vitest'
import { counterWeeks } from './streakRules'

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
