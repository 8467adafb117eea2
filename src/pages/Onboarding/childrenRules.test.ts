import { expect, test } from 'vitest'
import { childNumberToText, hasChildren, shouldAskForNextChildsGenderAndAge } from './childrenRules'

test.each([
  ['0', []],
  ['expecting', []],
  ['1', ['first']],
  ['2', ['first', 'second']],
  ['5+', ['first', 'second', 'third', 'fourth', 'fifth']],
])('the answer "%s" asks about %j', (count, expected) => {
  const asked = hasChildren(count) ? [1] : []
  while (shouldAskForNextChildsGenderAndAge(asked.at(-1), count)) asked.push(asked.length + 1)
  expect(asked.map(childNumberToText)).toEqual(expected)
})

test('without a count on the record the questions end after this child', () => {
  expect(shouldAskForNextChildsGenderAndAge(1, undefined)).toBe(false)
})
