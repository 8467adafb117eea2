import { expect, test } from 'vitest'
import {
  canBeWon,
  executeMove,
  findTutorialMove,
  initializeGame,
  isSorted,
  isValidMove,
  type Ball,
} from './colorSortRules'

/** Each tube is a text with one letter for each ball, the top ball first. */
const tubesOf = (...tubes: string[]) =>
  tubes.map((balls, id) => ({ id, capacity: 4, balls: [...balls].map((color) => ({ color }) as Ball) }))

test.each([
  ['a run moves onto an empty tube', ['aab', ''], ['b', 'aa']],
  ['only what fits moves', ['aaa', 'abb'], ['aa', 'aabb']],
  ['a completed tube can be emptied', ['aaaa', ''], ['', 'aaaa']],
])('%s', (_, before, after) => {
  const tubes = tubesOf(...before)
  expect(isValidMove(tubes[0], tubes[1])).toBe(true)
  expect(executeMove(tubes, { source: 0, destination: 1 })).toEqual(tubesOf(...after))
})

test.each([
  ['', 'a'],
  ['a', 'abbb'],
  ['a', 'ba'],
])('"%s" does not go onto "%s"', (...tubes) => {
  const [source, destination] = tubesOf(...tubes)
  expect(isValidMove(source, destination)).toBe(false)
})

test('the game is won only when each colour fills one tube', () => {
  expect(isSorted(tubesOf('aaaa', '', 'bbbb'))).toBe(true)
  expect(isSorted(tubesOf('aa', 'aa', 'bbbb'))).toBe(false)
})

test.each([
  ['the first two tubes of one colour', ['c', 'a', 'b', 'b', 'a', ''], { source: 1, destination: 4 }],
  ['the other way round if the second is full', ['c', 'a', 'abbb'], { source: 2, destination: 1 }],
  ['an empty tube if no colours match', ['a', 'b', ''], { source: 0, destination: 2 }],
  ['nothing without a valid move', ['a', 'b'], undefined],
])('the tutorial marks %s', (_, tubes, move) => {
  expect(findTutorialMove(tubesOf(...tubes))).toEqual(move)
})

test.each([
  [true, ['ccca', 'abca', 'bb', 'ab', '']],
  [false, ['ccca', 'abca', 'bb', 'ab']],
])('the search says %s for %j', (isSolvable, tubes) => {
  expect(canBeWon(tubesOf(...tubes))).toBe(isSolvable)
})

test('every deal holds all 24 balls, and can be won after the move that it marks', () => {
  for (let i = 0; i < 300; i++) {
    const { tubes, tutorialMove } = initializeGame()
    expect(new Set(tubes.flatMap(({ balls }) => balls.slice(0, 4).map(({ id }) => id))).size).toBe(24)
    expect(isValidMove(tubes[tutorialMove.source], tubes[tutorialMove.destination])).toBe(true)
    expect(canBeWon(executeMove(tubes, tutorialMove))).toBe(true)
  }
})
