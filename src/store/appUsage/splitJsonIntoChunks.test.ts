import { expect, test } from 'vitest'
import { splitJsonIntoChunks } from './splitJsonIntoChunks'

test.each([
  [[], []],
  [[3168, 4000], [[3168, 4000]]],
  [
    [3169, 4000, 10],
    [[3169], [4000, 10]],
  ],
  [
    [9000, 10, 9000],
    [[9000], [10], [9000]],
  ],
])('items of the sizes %j go out as %j', (sizes, chunks) => {
  const itemOf = (size: number) => 'x'.repeat(size - '""'.length)

  expect(splitJsonIntoChunks(sizes.map(itemOf))).toEqual(chunks.map((chunk) => chunk.map(itemOf)))
})
