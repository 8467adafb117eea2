import type { GameCard } from '../cards/deck'
import {
  deal,
  drawFromStock,
  isValidMove,
  moveToWaste,
  playableCells,
  setupTutorial,
  topOf,
  wrongMoveMessage,
  type SolitaireCell,
  type SolitaireState,
} from './solitaireRules'

/** The board, with the hints that teach the game. */
export type SolitairePlay = {
  board: SolitaireState
  hasMoved: boolean
  /** The cell that is marked as the first move. */
  guidedCell?: SolitaireCell
  /** What `advanceGuide` does after a short delay: look for a first move, or mark this cell. */
  guideStep?: 'search' | SolitaireCell
  /** Points at the stock, the first time that no card fits. */
  deckHint: 'unused' | 'on' | 'used'
}

export const initializeGame = () =>
  advanceGuide({ board: deal(), hasMoved: false, guideStep: 'search', deckHint: 'unused' })

export function advanceGuide(play: SolitairePlay): SolitairePlay {
  if (!play.guideStep) return play
  if (play.guideStep !== 'search') return { ...play, guidedCell: play.guideStep, guideStep: undefined }
  const { board, cell } = setupTutorial(play.board)
  return board === play.board
    ? { ...play, guidedCell: cell, guideStep: undefined }
    : { ...play, board, guideStep: cell }
}

/** Why this face-up card cannot be played now, if it cannot. */
export function refusalOf({ board, deckHint }: SolitairePlay, card: GameCard) {
  if (deckHint === 'on') return 'Out of moves! Tap deck of cards to get more.'
  return isValidMove(card, topOf(board)) ? undefined : wrongMoveMessage(topOf(board))
}

export function afterMove(play: SolitairePlay, card: GameCard): SolitairePlay {
  const board = moveToWaste(play.board, card)
  const isFirstDeadEnd = play.deckHint === 'unused' && playableCells(board).length === 0
  return { board, hasMoved: true, deckHint: isFirstDeadEnd ? 'on' : play.deckHint }
}

export function afterDraw(play: SolitairePlay): SolitairePlay {
  const { board, hasMoved, deckHint } = play
  const needsGuide = !hasMoved && board.stock.length > 0
  return {
    ...play,
    board: drawFromStock(board, hasMoved),
    guideStep: needsGuide ? 'search' : play.guideStep,
    deckHint: deckHint === 'on' ? 'used' : deckHint,
  }
}
