import { shuffleList } from '../../../utils/shuffle'
import { RANKS, SUITS, type Rank, type Suit } from '../cards/deck'
import { pickOne } from '../random'

const PAIRS = 8
const MATCH_DELAY = 300
const MISS_DELAY = 1000

export type MemoryCard = { id: number; value: Rank; suit: Suit; isFlipped: boolean; isMatched: boolean }

export type MemoryMatchPhase = 'PLAYING' | 'CHECKING_MATCH' | 'WIN'

export type MemoryMatchState = {
  cards: MemoryCard[]
  /** The ids of the cards turned up in this attempt. */
  flippedCards: number[]
  matchedPairs: number
  gamePhase: MemoryMatchPhase
}

type Action = { type: 'FLIP_CARD'; cardId: number } | { type: 'MATCH_FOUND' | 'NO_MATCH_FOUND' }

/** Eight ranks, each twice in one suit. */
function createCardPairs(): MemoryCard[] {
  const ranks = shuffleList([...RANKS]).slice(0, PAIRS)
  const cards = ranks.flatMap((value, pair) => {
    const card = { value, suit: pickOne(SUITS)!, isFlipped: false, isMatched: false }
    return [2 * pair, 2 * pair + 1].map((id) => ({ id, ...card }))
  })
  return shuffleList(cards)
}

export const initializeGame = (): MemoryMatchState => ({
  cards: createCardPairs(),
  flippedCards: [],
  matchedPairs: 0,
  gamePhase: 'PLAYING',
})

export const canFlip = ({ cards, gamePhase }: MemoryMatchState, cardId: number) =>
  gamePhase === 'PLAYING' && cards.some(({ id, isFlipped }) => id === cardId && !isFlipped)

const changeCards = (cards: MemoryCard[], ids: number[], change: Partial<MemoryCard>) =>
  cards.map((card) => (ids.includes(card.id) ? { ...card, ...change } : card))

export function gameReducer(state: MemoryMatchState, action: Action): MemoryMatchState {
  const { cards, flippedCards } = state
  switch (action.type) {
    case 'FLIP_CARD':
      if (!canFlip(state, action.cardId)) return state
      return {
        ...state,
        cards: changeCards(cards, [action.cardId], { isFlipped: true }),
        flippedCards: [...flippedCards, action.cardId],
        gamePhase: flippedCards.length === 0 ? 'PLAYING' : 'CHECKING_MATCH',
      }
    case 'MATCH_FOUND': {
      const matchedPairs = state.matchedPairs + 1
      return {
        cards: changeCards(cards, flippedCards, { isMatched: true }),
        flippedCards: [],
        matchedPairs,
        gamePhase: matchedPairs === cards.length / 2 ? 'WIN' : 'PLAYING',
      }
    }
    case 'NO_MATCH_FOUND':
      return {
        ...state,
        cards: changeCards(cards, flippedCards, { isFlipped: false }),
        flippedCards: [],
        gamePhase: 'PLAYING',
      }
  }
}

/** The result of the two cards that are up, and how long they show before it applies. */
export function pairResult({ cards, flippedCards, gamePhase }: MemoryMatchState) {
  if (gamePhase !== 'CHECKING_MATCH') return undefined
  const [first, second] = cards.filter(({ id }) => flippedCards.includes(id))
  return first.value === second.value && first.suit === second.suit
    ? ({ type: 'MATCH_FOUND', delay: MATCH_DELAY } as const)
    : ({ type: 'NO_MATCH_FOUND', delay: MISS_DELAY } as const)
}
