import { afterEach, expect, test, vi } from 'vitest'
import type { GameCard, Rank } from '../cards/deck'
import { advanceGuide, afterDraw, afterMove, initializeGame, refusalOf, type SolitairePlay } from './solitairePlay'
import { cardsLeft, deal, drawFromStock, isValidMove, moveToWaste, topOf } from './solitaireRules'

afterEach(() => vi.restoreAllMocks())

const card = (rank: Rank, faceUp = true): GameCard => ({ id: `${rank}-clubs`, suit: 'clubs', rank, faceUp })
const ranksOf = (cards: GameCard[]) => cards.map(({ rank }) => rank)

/** The grid is one row of face-up cards. */
function playOf(grid: Rank[], waste: Rank[], stock: Rank[]): SolitairePlay {
  const board = {
    grid: grid.map((rank, col) => ({ card: card(rank), row: 0, col, hadCard: true })),
    waste: waste.map((rank) => card(rank)),
    stock: stock.map((rank) => card(rank, false)),
  }
  return { board, hasMoved: false, deckHint: 'unused' }
}

test('a deal is a diamond of 24 cards, four of them face up, and uses each card of the deck once', () => {
  for (let i = 0; i < 50; i++) {
    const { grid, waste, stock } = deal()
    const shape = grid.map(({ card }) => (card ? 'x' : '.')).join('')
    expect(shape).toBe('..xx..' + '.xxxx.' + 'xxxxxx' + 'xxxxxx' + '.xxxx.' + '..xx..')
    const faceUp = grid.flatMap(({ card }, index) => (card?.faceUp ? [index] : []))
    expect(faceUp).toHaveLength(4)
    expect(faceUp.filter((index) => [14, 15, 20, 21].includes(index)).length).toBeGreaterThanOrEqual(2)
    expect([waste.length, stock.length]).toEqual([1, 27])
    expect(new Set([...grid.flatMap(({ card }) => card ?? []), ...waste, ...stock].map(({ id }) => id)).size).toBe(52)
  }
})

test.each<[Rank, Rank[], string]>([
  ['K', ['A', 'Q'], 'A or Q'],
  ['A', ['2', 'K'], '2 or K'],
  ['10', ['J', '9'], 'J or 9'],
])('a %s takes %j, and a wrong card is told so', (top, fitting, names) => {
  const play = playOf([], [top], [])
  for (const rank of fitting) expect(refusalOf(play, card(rank))).toBeUndefined()
  expect(refusalOf(play, card(top))).toBe(`Card must be 1 higher or lower (${names})`)
})

test('a cleared cell turns up the cards beside it; cells outside the diamond turn up none', () => {
  const board = deal()
  for (const cell of board.grid) cell.card &&= { ...cell.card, faceUp: false }
  const { grid } = moveToWaste(board, board.grid[7].card!)
  expect(grid.flatMap(({ card }, index) => (card?.faceUp ? [index] : []))).toEqual([8, 13])
})

test('every game marks a first move that fits', () => {
  for (let i = 0; i < 200; i++) {
    const { board, guidedCell } = advanceGuide(initializeGame())
    expect(isValidMove(guidedCell!.card!, topOf(board))).toBe(true)
  }
})

test.each<[string, Rank[], object, Rank[]]>([
  ['the first stock card that fits', ['3', 'Q', 'A'], { rank: 'Q', faceUp: true }, ['3', 'A']],
  ['a made-up card', ['3'], { rank: 'A', id: expect.stringMatching(/^fabricated-A-/) }, ['3']],
])('without a first move, the top card is replaced by %s and the cell is marked afterwards', (_, stock, top, rest) => {
  const replaced = advanceGuide({ ...playOf(['K'], ['7'], stock), guideStep: 'search' })
  expect(replaced.board.waste).toMatchObject([top])
  expect(ranksOf(replaced.board.stock)).toEqual(rest)
  expect(replaced.guidedCell).toBeUndefined()
  expect(advanceGuide(replaced).guidedCell).toMatchObject({ col: 0 })
})

test('the guide takes back neither a second quick draw nor a quick first move', () => {
  const twice = afterDraw(afterDraw(playOf(['5', '9'], ['K'], ['4', '6', '2'])))
  expect(ranksOf(advanceGuide(twice).board.waste).sort()).toEqual(['4', '6', 'K'])

  const moved = afterMove(twice, twice.board.grid[0].card!)
  expect(cardsLeft(moved.board)).toBe(1)
  expect(advanceGuide(moved)).toBe(moved)
})

test('the first dead end points at the stock until the next draw; later ones do not', () => {
  const start = playOf(['5', '9', 'K'], ['4'], ['8'])
  const [five, nine] = start.board.grid.map(({ card }) => card!)
  const stuck = afterMove(start, five)
  expect(refusalOf(stuck, nine)).toBe('Out of moves! Tap deck of cards to get more.')
  const drawn = afterDraw(stuck)
  expect(refusalOf(drawn, nine)).toBeUndefined()
  expect(afterMove(drawn, nine).deckHint).toBe('used')
})

test.each<[string, number, number, boolean, Rank]>([
  ['fits before the first move', 8, 0.4, false, '6'],
  ['fits a third of the time near the end', 7, 0.32, true, '6'],
  ['is otherwise any card of another value', 7, 0.34, true, '2'],
  ['gets no help while many cards are left', 8, 0, true, '2'],
])('a draw %s', (_, cards, random, hasMoved, drawn) => {
  vi.spyOn(Math, 'random').mockReturnValue(random)
  const { board } = playOf(Array(cards).fill('5'), ['K'], ['K', '2', '6'])
  expect(topOf(drawFromStock(board, hasMoved)).rank).toBe(drawn)
})

test('a tap on the empty stock only refills it, and the top card stays', () => {
  const { waste, stock } = drawFromStock(playOf(['5'], ['2', '3', '9'], []).board, true)
  expect([ranksOf(waste), ranksOf(stock).sort()]).toEqual([['9'], ['2', '3']])
})
