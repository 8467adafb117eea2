import { shuffleList } from '../../../utils/shuffle'
import { createDeck, RANKS, SUITS, type GameCard, type Rank } from '../cards/deck'
import { pickOne } from '../random'

export const GRID_SIZE = 6
const ROW_LENGTHS = [2, 4, 6, 6, 4, 2]

/** With this many cards left or fewer, some draws favour a card that fits. */
const FEW_CARDS = 7
const HELPFUL_DRAW_CHANCE = 0.33

export type SolitaireCell = {
  card?: GameCard
  row: number
  col: number
  /** False for the cells outside the diamond. */
  hadCard: boolean
}

export type SolitaireState = {
  /** Row by row. */
  grid: SolitaireCell[]
  /** Never empty. Its last card is the top. */
  waste: GameCard[]
  stock: GameCard[]
}

const getCardValue = (rank: Rank) => RANKS.indexOf(rank) + 1

/** Wraps around: 14 is an Ace and 0 a King. */
const getRankFromValue = (value: number) => RANKS[(value + RANKS.length - 1) % RANKS.length]

/** The ranks one above and one below. */
const neighboursOf = ({ rank }: GameCard) => [1, -1].map((step) => getRankFromValue(getCardValue(rank) + step))

const areNeighbours = (one: GameCard, other: GameCard) => neighboursOf(one).includes(other.rank)

const shuffleDeck = (cards: GameCard[]) => shuffleList([...cards])

const turnUp = (card: GameCard): GameCard => ({ ...card, faceUp: true })

const without = (cards: GameCard[], card: GameCard) => cards.filter((other) => other !== card)

export const topOf = ({ waste }: SolitaireState) => waste[waste.length - 1]

export const cardsLeft = ({ grid }: SolitaireState) => grid.filter(({ card }) => card).length

export const isValidMove = (card: GameCard, top: GameCard) => card.faceUp && areNeighbours(card, top)

export const playableCells = (board: SolitaireState) =>
  board.grid.filter(({ card }) => card && isValidMove(card, topOf(board)))

export const wrongMoveMessage = (top: GameCard) => `Card must be 1 higher or lower (${neighboursOf(top).join(' or ')})`

export function deal(): SolitaireState {
  const deck = shuffleDeck(createDeck())
  const grid = ROW_LENGTHS.flatMap((length, row) =>
    Array.from({ length: GRID_SIZE }, (_, col): SolitaireCell => {
      const first = (GRID_SIZE - length) / 2
      const hadCard = col >= first && col < first + length
      return { row, col, hadCard, card: hadCard ? deck.pop() : undefined }
    }),
  )

  function turnUpTwo(cells: SolitaireCell[]) {
    for (const cell of shuffleList(cells).slice(0, 2)) cell.card = turnUp(cell.card!)
  }
  turnUpTwo(grid.filter(({ row, col }) => [2, 3].includes(row) && [2, 3].includes(col)))
  turnUpTwo(grid.filter(({ card }) => card && !card.faceUp))

  return { grid, waste: [turnUp(deck.pop()!)], stock: deck }
}

/** Finds a first move to point at. If there is none, the returned board has another card on top of the waste. */
export function setupTutorial(board: SolitaireState): { board: SolitaireState; cell?: SolitaireCell } {
  const playable = pickOne(playableCells(board))
  if (playable) return { board, cell: playable }
  const cell = pickOne(board.grid.filter(({ card }) => card?.faceUp))
  return cell ? { board: replaceTopWasteCard(board, cell.card!), cell } : { board }
}

/** Puts a card that fits `target` on the waste, from the stock or made up. The old top card leaves the game. */
function replaceTopWasteCard(board: SolitaireState, target: GameCard): SolitaireState {
  const card = board.stock.find((one) => areNeighbours(one, target)) ?? makeUpCard(neighboursOf(target)[0])
  return { ...board, stock: without(board.stock, card), waste: [...board.waste.slice(0, -1), turnUp(card)] }
}

function makeUpCard(rank: Rank): GameCard {
  const suit = pickOne(SUITS)!
  return { id: `fabricated-${rank}-${suit}`, suit, rank, faceUp: true }
}

/** Turns up every card beside a cleared cell. */
function updateFlippedCards(grid: SolitaireCell[]) {
  const cleared = grid.filter(({ card, hadCard }) => hadCard && !card)
  return grid.map((cell) => {
    const isUncovered = cleared.some(({ row, col }) => Math.abs(row - cell.row) + Math.abs(col - cell.col) === 1)
    return cell.card && !cell.card.faceUp && isUncovered ? { ...cell, card: turnUp(cell.card) } : cell
  })
}

export function moveToWaste(board: SolitaireState, card: GameCard): SolitaireState {
  const grid = board.grid.map((cell) => (cell.card === card ? { ...cell, card: undefined } : cell))
  return { ...board, grid: updateFlippedCards(grid), waste: [...board.waste, card] }
}

const reshuffleDeck = (board: SolitaireState): SolitaireState => ({
  ...board,
  waste: [topOf(board)],
  stock: shuffleDeck(board.waste.slice(0, -1)),
})

/** Draws a card, or only refills an empty stock. Before the first move every draw favours a card that fits. */
export function drawFromStock(board: SolitaireState, hasMoved: boolean): SolitaireState {
  const { grid, stock, waste } = board
  if (stock.length === 0) return reshuffleDeck(board)

  const isHelpful = !hasMoved || (cardsLeft(board) <= FEW_CARDS && Math.random() < HELPFUL_DRAW_CHANCE)
  const candidates = stock.filter(({ rank }) => rank !== topOf(board).rank)
  const fitting = isHelpful ? candidates.filter((one) => grid.some(({ card }) => card && isValidMove(card, one))) : []
  const drawn = pickOne(fitting) ?? pickOne(candidates) ?? stock[stock.length - 1]
  return { grid, stock: without(stock, drawn), waste: [...waste, turnUp(drawn)] }
}
