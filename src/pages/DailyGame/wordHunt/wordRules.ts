import type { WordPuzzle, WordPuzzleWord } from '../../../api/records/games'

/** Counted from 0; a puzzle's words count from 1. */
export type Place = { row: number; col: number }

type WordEntry = WordPuzzleWord & { id: string; found: boolean }

export type WordHunt = {
  grid: string[][]
  words: WordEntry[]
  /** In reading order. Between the two taps of a selection it holds the first cell. */
  selection: Place[]
  /** Step 1 marks the tutorial word's first cell, step 2 its last. */
  tutorialStep: 1 | 2
}

export const initializeGame = ({ grid, words }: WordPuzzle): WordHunt => ({
  grid,
  words: words.map((word, index) => ({ ...word, id: `word-${index}`, found: false })),
  selection: [],
  tutorialStep: 1,
})

export const isSamePlace = (one: Place, other?: Place) => one.row === other?.row && one.col === other.col

const fromPuzzle = ({ row, col }: Place): Place => ({ row: row - 1, col: col - 1 })

/** The cells between two ends in reading order, or none if the ends share neither a row nor a column. */
function runBetween(one: Place, other: Place): Place[] {
  const [rows, cols] = [Math.abs(one.row - other.row), Math.abs(one.col - other.col)]
  if (rows > 0 && cols > 0) return []
  return Array.from({ length: rows + cols + 1 }, (_, step) => ({
    row: Math.min(one.row, other.row) + (rows > 0 ? step : 0),
    col: Math.min(one.col, other.col) + (cols > 0 ? step : 0),
  }))
}

export const foundPlaces = ({ words }: WordHunt) =>
  words.filter(({ found }) => found).flatMap(({ start, end }) => runBetween(fromPuzzle(start), fromPuzzle(end)))

export const countFound = ({ words }: WordHunt) => words.filter(({ found }) => found).length

/** The cell that the tutorial marks, until the shortest word is found. */
export function tutorialPlace({ words, tutorialStep }: WordHunt) {
  const { found, start, end } = words.reduce((shortest, one) =>
    one.word.length < shortest.word.length ? one : shortest,
  )
  return found ? undefined : fromPuzzle(tutorialStep === 1 ? start : end)
}

export const clearSelection = (hunt: WordHunt): WordHunt => ({ ...hunt, selection: [] })

const getSelectedWord = ({ grid, selection }: WordHunt) => selection.map(({ row, col }) => grid[row][col]).join('')

const handleWordFound = (hunt: WordHunt, match: WordEntry): WordHunt => ({
  ...hunt,
  words: hunt.words.map((entry) => (entry === match ? { ...entry, found: true } : entry)),
  selection: [],
  tutorialStep: 1,
})

/** Ends the selection. It finds the first open word with the same letters, wherever in the grid they are. */
export function checkForWordMatch(hunt: WordHunt): WordHunt {
  const letters = getSelectedWord(hunt)
  const match = hunt.words.find(({ word, found }) => !found && word === letters)
  return match ? handleWordFound(hunt, match) : clearSelection(hunt)
}

/** Android: two taps select a word by its ends, in either order. */
export function afterTap(hunt: WordHunt, place: Place): WordHunt {
  const [start] = hunt.selection
  if (start) return checkForWordMatch({ ...hunt, selection: runBetween(start, place) })
  return { ...hunt, selection: [place], tutorialStep: isSamePlace(place, tutorialPlace(hunt)) ? 2 : hunt.tutorialStep }
}

/** iOS: the finger is `offset` cells from the start cell's top left corner. A selection grows right or down only. */
export function afterDrag(hunt: WordHunt, start: Place, offset: Place): WordHunt {
  const { grid } = hunt
  const [down, right] = [Math.trunc(offset.row), Math.trunc(offset.col)]
  if (down < 0 || right < 0 || down >= grid.length || right >= grid[0].length) return hunt
  const run = runBetween(start, { row: start.row + down, col: start.col + right })
  const selection = run.filter(({ row, col }) => grid[row]?.[col])
  const last = selection.at(-1)
  return !last || isSamePlace(last, hunt.selection.at(-1)) ? hunt : { ...hunt, selection }
}
