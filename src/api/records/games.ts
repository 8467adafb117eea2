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
type Cell = { row: number; col: number }

export type WordPuzzleWord = { word: string; orientation: 'horizontal' | 'vertical'; start: Cell; end: Cell }

export type WordPuzzle = { grid: string[][]; words: WordPuzzleWord[] }
