import { expect, test } from 'vitest'
import { nudgeSlides } from './nudgeRules'

const game = (name: string, rank: number, payout: number) => ({ id: payout, name, rank, payout })
const GAMES = [game('Slow', 2, 999), game('First', 1, 1500), game('Second', 1, 0)]

test.each([
  { count: 0, withWalls: false, shown: [], hasMore: false },
  { count: 1, withWalls: true, shown: ['1K+ Zuvi DedudIred', '1K+ Zuvi RarozUrud', '999 Slow'], hasMore: false },
  { count: 2, withWalls: false, shown: ['2K First', '999 Slow'], hasMore: false },
  { count: 3, withWalls: false, shown: ['2K First', ' Second'], hasMore: true },
])('of $count games, with walls $withWalls, the slides are $shown', ({ count, withWalls, shown, hasMore }) => {
  const nudge = nudgeSlides(GAMES.slice(0, count), { withWalls })
  expect(nudge.slides.map(({ pts, title }) => `${pts} ${title}`)).toEqual(shown)
  expect(nudge.hasMore).toBe(hasMore)
})
