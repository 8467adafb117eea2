import { expect, test } from 'vitest'
import { nextChunk, retailersWithChunksLeft } from './chunkRules'

test.each([
  { done: 0, size: 90, canDo: true, days: 60, remaining: 13 },
  { done: 2, size: 90, canDo: true, days: 180, remaining: 7 },
  { done: 8, size: 90, canDo: true, days: 720, remaining: 1 },
  { done: 9, size: 90, canDo: false, days: 720, remaining: 0 },
  { done: 1, size: undefined, canDo: true, days: 730, remaining: 1 },
  { done: 2, size: 0, canDo: false, days: 730, remaining: 0 },
  { done: undefined, size: 90, canDo: false, days: 90, remaining: 9 },
])('after $done long syncs of $size days the next reaches $days days back', ({ done, size, ...next }) => {
  expect(nextChunk(done, size)).toEqual(next)
})

test('a chunk sync is offered for linked retailers with history left', () => {
  const twice = [{ retailer: 'target' }, { retailer: 'target' }]
  const retailers = {
    amazon: { status: 'LINKED' },
    walmart: { status: 'ERROR' },
    target: { status: 'LINKED', longSyncs: twice },
  } as const
  expect(retailersWithChunksLeft(retailers, {})).toEqual(['amazon'])
})
