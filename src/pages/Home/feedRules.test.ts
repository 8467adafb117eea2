import { expect, test } from 'vitest'
import { calculateGame } from './feedRules'

test.each([
  ['2026-12-20T00:00:00Z', 'memoryMatch', 'Memory Match'],
  ['2026-12-22T15:59:59-08:00', 'colorSort', 'Color Sort'],
  ['2026-12-22T16:00:00-08:00', 'solitaireSprint', 'Mini Solitaire'],
  ['2026-12-29T12:00:00Z', 'wordGrid', 'Word Hunt'],
  ['2026-12-30T12:00:00Z', 'wordGrid', 'Word Hunt'],
])('at %s the game of the day is %s', (now, game, title) => {
  expect(calculateGame(new Date(now))).toEqual({ game, title })
})
