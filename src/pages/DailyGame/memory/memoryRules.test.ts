import { expect, test } from 'vitest'
import { gameReducer, initializeGame, pairResult, type MemoryMatchState } from './memoryRules'

const flip = (state: MemoryMatchState, ...ids: number[]) =>
  ids.reduce((now, cardId) => gameReducer(now, { type: 'FLIP_CARD', cardId }), state)
const settle = (state: MemoryMatchState) => gameReducer(state, pairResult(state)!)
const faceUp = ({ cards }: MemoryMatchState) => cards.flatMap(({ id, isFlipped }) => (isFlipped ? [id] : [])).sort()

test('a deal has eight ranks, each twice in one suit', () => {
  const { cards } = initializeGame()
  expect(new Set(cards.map(({ id }) => id)).size).toBe(16)
  expect(new Set(cards.map(({ value }) => value)).size).toBe(8)
  for (const { value, suit } of cards) {
    expect(cards.filter((card) => card.value === value && card.suit === suit)).toHaveLength(2)
  }
})

test('a pair stays up after 300 ms, and a miss turns back after a second', () => {
  const pair = flip(initializeGame(), 0, 1)
  const miss = flip(settle(pair), 2, 4)
  expect([pairResult(pair)?.delay, pairResult(miss)?.delay]).toEqual([300, 1000])
  expect(faceUp(settle(miss))).toEqual([0, 1])
})

test('a card that is up, an unknown card and a third card cannot be turned', () => {
  expect(flip(initializeGame(), 0, 0, 99, 2, 4).flippedCards).toEqual([0, 2])
})

test('the eighth pair wins', () => {
  let state = initializeGame()
  for (let pair = 0; pair < 8; pair++) {
    expect(state.gamePhase).toBe('PLAYING')
    state = settle(flip(state, 2 * pair, 2 * pair + 1))
  }
  expect(state.gamePhase).toBe('WIN')
})
