import { useEffect, useReducer, useRef } from 'react'
import { GameName } from '../../../api/records/games'
import { haptic } from '../../../native/Haptics'
import { RoundLayout } from '../round/RoundLayout'
import { rulesOf } from '../round/rulesOf'
import { useRound, type GameProps } from '../round/useRound'
import { useStableHandler } from '../round/useStableHandler'
import { CardGrid } from './CardGrid'
import { canFlip, gameReducer, initializeGame, pairResult } from './memoryRules'

const MIN_MS_BETWEEN_FLIPS = 300

const RULES = rulesOf(GameName.MemoryMatch, 'Memory Match', {
  spades: 'Turn over cards to find two cards with the same value and suit.',
  brain: 'Remember card positions to match faster.',
})

export function MemoryMatch({ onWin, onLoss, timeLimit = 45 }: GameProps & { timeLimit?: number }) {
  const [state, dispatch] = useReducer(gameReducer, undefined, initializeGame)
  const delaysClock = state.gamePhase === 'CHECKING_MATCH'
  const { clock, canPlay, isOver, endGame } = useRound({ rules: RULES, timeLimit, onWin, onLoss, delaysClock })
  const lastFlipAt = useRef(-Infinity)

  useEffect(() => {
    if (state.gamePhase === 'WIN') return endGame(true)
    const result = pairResult(state)
    if (!result || isOver) return
    const timer = setTimeout(() => dispatch(result), result.delay)
    return () => clearTimeout(timer)
  }, [state, isOver, endGame])

  const handleCardPress = useStableHandler((cardId: number) => {
    const now = performance.now()
    if (!canPlay || now - lastFlipAt.current < MIN_MS_BETWEEN_FLIPS || !canFlip(state, cardId)) return
    lastFlipAt.current = now
    haptic('light')
    dispatch({ type: 'FLIP_CARD', cardId })
  })

  return (
    <RoundLayout clock={clock}>
      <CardGrid cards={state.cards} handleCardPress={handleCardPress} />
    </RoundLayout>
  )
}
