import { expect, test } from 'vitest'
import { puzzlesOf } from '../../../../server/api/games'
import { WORD_PUZZLES } from '../../../../server/api/wordPuzzles'
import { startTestApp } from '../../../../simulator/startTestApp'
import type { WordPuzzle } from '../../../api/records/games'
import { getPuzzleData } from '../../../store/zuviGame/zuviGameOperations'
import { OFFLINE_PUZZLE } from './offlinePuzzle'
import { afterDrag, afterTap, foundPlaces, initializeGame, tutorialPlace, type WordHunt } from './wordRules'

const START = initializeGame(OFFLINE_PUZZLE)
const place = ([row, col]: number[]) => ({ row, col })
const tap = (...cells: number[][]) => cells.map(place).reduce(afterTap, START)
const found = ({ words }: WordHunt) => words.flatMap(({ word, found }) => (found ? [word] : []))

// prettier-ignore
test.each<[string, number[][], string[]]>([
  ['first and last letter', [[7, 3], [7, 6]], ['GAME']],
  ['last and first letter', [[3, 0], [0, 0]], ['ZUVI']],
  ['two words through a shared letter', [[2, 2], [2, 5], [2, 2], [9, 2]], ['CASHBACK', 'CASH']],
  ['a diagonal', [[0, 0], [3, 3]], []],
  ['one letter twice', [[0, 0], [0, 0]], []],
])('tapping %s', (_, taps, words) => {
  expect([found(tap(...taps)), tap(...taps).selection]).toEqual([words, []])
})

test('a word spelled elsewhere is found and marked at its own place', () => {
  expect(foundPlaces(tap([2, 2], [5, 2]))).toEqual([2, 3, 4, 5].map((col) => ({ row: 2, col })))
})

test('the tutorial marks the ends of the shortest word in turn, until it is found', () => {
  expect(tutorialPlace(tap([5, 5]))).toEqual({ row: 0, col: 0 })
  expect(tutorialPlace(tap([0, 0]))).toEqual({ row: 3, col: 0 })
  expect(tutorialPlace(tap([0, 0], [0, 1], [7, 3], [7, 6]))).toEqual({ row: 0, col: 0 })
  expect(tutorialPlace(tap([0, 0], [3, 0]))).toBeUndefined()
})

test.each([
  ['to the right, a little above the row', [-0.3, 3.5], 'GAME'],
  ['past the lower edge', [6.5, 0.5], 'GEH'],
  ['to the left', [0.5, -2], 'G'],
  ['diagonally', [1.5, 1.5], 'G'],
])('dragging %s', (_, offset, letters) => {
  const start = { row: 7, col: 3 }
  const { selection, grid } = afterDrag(afterDrag(START, start, { row: 0, col: 0 }), start, place(offset))
  expect(selection.map(({ row, col }) => grid[row][col]).join('')).toBe(letters)
})

test('puzzles of every size are accepted, and one that cannot be won is not', async () => {
  const { server, phone } = await startTestApp({ user: 'ann' })
  const { grid, words } = OFFLINE_PUZZLE
  const sound = [...WORD_PUZZLES, OFFLINE_PUZZLE]
  const broken: WordPuzzle[] = [
    { grid, words: [] },
    { grid: [], words },
    { grid: [...grid, ['A']], words },
    { grid, words: [{ ...words[0], word: 'QUIZ' }] },
    { grid, words: [{ ...words[1], end: { row: 11, col: 3 } }] },
  ]
  puzzlesOf(server.account('ann')).unshift(...sound, ...broken)

  for (const puzzle of sound) expect(await getPuzzleData()).toEqual(puzzle)
  for (const _ of broken) expect(await getPuzzleData()).toBeUndefined()
  expect(phone.events('[ZuviGame] Error fetching word game')).toHaveLength(broken.length)
})
