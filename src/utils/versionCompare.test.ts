import { expect, test } from 'vitest'
import { versionCompare } from './versionCompare'

test.each([
  ['1.2', '1.2.0', 0],
  ['1..2', '1.0.2', 0],
  ['1.10', '1.9', 1],
  ['1.2', '1.10', -1],
  ['2.0.1', '2.0.1-beta', -1],
  ['2.0.1-beta', '2.0.1', -1],
])('%s against %s gives %i', (a, b, order) => {
  expect(versionCompare(a, b)).toBe(order)
})
