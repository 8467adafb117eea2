import * as v from 'valibot'
import { named, record, required, type Infer } from '../fields'

/** The daily mini-games. */
export const GameName = {
  SolitaireSprint: 'solitaireSprint',
  MemoryMatch: 'memoryMatch',
  WordGrid: 'wordGrid',
  ColorSort: 'colorSort',
} as const
export type GameName = (typeof GameName)[keyof typeof GameName]

/** A game that was not played today has no entry. */
export type DailyPlayCounts = Partial<Record<GameName, number>>

export type GameResult = {
  gameName: GameName
  isWin: boolean
  /** Whole seconds. */
  duration: number
}

/** Counted from 1. */
const Cell = record({ row: required.number, col: required.number })

const WordPuzzleWord = record({
  word: required.text,
  orientation: named<'horizontal' | 'vertical'>(),
  start: Cell,
  end: Cell,
})
export type WordPuzzleWord = Infer<typeof WordPuzzleWord>

function isInGrid(grid: string[][], { word, start, end }: WordPuzzleWord) {
  const isStraight = start.row === end.row || start.col === end.col
  const isInside = [start, end].every(({ row, col }) => grid[row - 1]?.[col - 1])
  const letters = grid.slice(start.row - 1, end.row).flatMap((row) => row.slice(start.col - 1, end.col))
  return isStraight && isInside && letters.join('') === word
}

/** A puzzle with a missing letter or word cannot be won, so it is refused as a whole. */
export const WordPuzzle = v.pipe(
  record({ grid: v.array(v.array(required.text)), words: v.array(WordPuzzleWord) }),
  v.check(
    ({ grid, words }) =>
      grid.every((row) => row.length === grid[0].length) &&
      words.length > 0 &&
      words.every((word) => isInGrid(grid, word)),
  ),
)
export type WordPuzzle = Infer<typeof WordPuzzle>
