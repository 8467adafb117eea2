import type { WordPuzzle, WordPuzzleWord } from '../../src/api/records/games'

/** Each word must be in the grid, left to right or top to bottom. */
function puzzle(rows: string[], words: string[]): WordPuzzle {
  const grid = rows.map((row) => [...row])
  const columns = grid[0].map((_, col) => grid.map((row) => row[col]).join(''))

  function locate(word: string): WordPuzzleWord {
    const isAcross = rows.some((row) => row.includes(word))
    const lines = isAcross ? rows : columns
    const line = lines.findIndex((letters) => letters.includes(word))
    const first = lines[line].indexOf(word) + 1
    const at = (place: number) => (isAcross ? { row: line + 1, col: place } : { row: place, col: line + 1 })
    const orientation = isAcross ? 'horizontal' : 'vertical'
    return { word, orientation, start: at(first), end: at(first + word.length - 1) }
  }
  return { grid, words: words.map(locate) }
}

export const WORD_PUZZLES = [
  puzzle(['COINST', 'AHRMEG', 'SPLAYI', 'HUDOKF', 'EWNBRT', 'SAVELO'], ['COINS', 'PLAY', 'SAVE', 'GIFT']),
  puzzle(
    ['TBONUSKP', 'RLMEAHVO', 'EWDEALCI', 'AKSNYRUN', 'TOHBMEGT', 'JFODLIWS', 'NUPRIZEA', 'CYGEKTMD'],
    ['BONUS', 'POINTS', 'PRIZE', 'TREAT', 'DEAL'],
  ),
  puzzle(
    [
      'KMREWARDTB',
      'WOHNLUSIEC',
      'APGDYEMKVO',
      'LTSTREAKNU',
      'LIBOHCFDAP',
      'ENUMAJRYLO',
      'TDKVESOGHN',
      'ASLUCKYBIM',
      'GHOFNIPTWE',
      'YRECEIPTSU',
    ],
    ['REWARD', 'WALLET', 'COUPON', 'STREAK', 'RECEIPT'],
  ),
]
