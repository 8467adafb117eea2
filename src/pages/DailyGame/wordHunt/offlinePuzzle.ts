import type { WordPuzzle } from '../../../api/records/games'

export const OFFLINE_PUZZLE: WordPuzzle = {
  grid: [
    'ZQZRWJYVSD',
    'UBFEMZKQAH',
    'VJCASHNPVA',
    'IDAEAVINIS',
    'TZSIJYBMNP',
    'RUHPFZQJGA',
    'MLBTBWZUSF',
    'NJAGAMEQYV',
    'BPCECEIPTW',
    'LKKHKRDXZJ',
  ].map((row) => [...row]),
  words: [
    { word: 'ZUVI', orientation: 'vertical', start: { row: 1, col: 1 }, end: { row: 4, col: 1 } },
    { word: 'CASHBACK', orientation: 'vertical', start: { row: 3, col: 3 }, end: { row: 10, col: 3 } },
    { word: 'SAVINGS', orientation: 'vertical', start: { row: 1, col: 9 }, end: { row: 7, col: 9 } },
    { word: 'GAME', orientation: 'horizontal', start: { row: 8, col: 4 }, end: { row: 8, col: 7 } },
    { word: 'CASH', orientation: 'horizontal', start: { row: 3, col: 3 }, end: { row: 3, col: 6 } },
  ],
}
