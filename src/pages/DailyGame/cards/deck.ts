export const SUITS = ['hearts', 'diamonds', 'clubs', 'spades'] as const
export const RANKS = ['A', '2', '3', '4', '5', '6', '7', '8', '9', '10', 'J', 'Q', 'K'] as const

export type Suit = (typeof SUITS)[number]
export type Rank = (typeof RANKS)[number]

export type GameCard = { id: string; suit: Suit; rank: Rank; faceUp: boolean }

export const createDeck = (): GameCard[] =>
  SUITS.flatMap((suit) => RANKS.map((rank) => ({ id: `${rank}-${suit}`, suit, rank, faceUp: false })))
