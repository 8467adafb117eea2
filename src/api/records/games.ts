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

/** A puzzle with a missing letter or word cannot be played, so nothing drops out. */
export const WordPuzzle = record({ grid: v.array(v.array(required.text)), words: v.array(WordPuzzleWord) })
export type WordPuzzle = Infer<typeof WordPuzzle>
