import { expect, test } from 'vitest'
import { abbrNum } from './abbrNum'

test.each([
  [999, 0, 999],
  [-5000, 0, -5000],
  [1500, 0, '2K'],
  [1234, 1, '1.2K'],
  [999_999, 0, '1M'],
  [2_000_000, 2, '2M'],
  [1e15, 0, '1000T'],
])('%d with %i decimals reads %j', (number, decimals, short) => {
  expect(abbrNum(number, decimals)).toBe(short)
})
