import { useIsFocused } from '@react-navigation/native'
import { useEffect, useRef, useState } from 'react'
import { useIsAppActive } from '../../../hooks/useIsAppActive'
import { createGameClock } from './gameClock'
import { useGameRules, type GameRulesContent } from './GameRulesSheet'
import { useStableHandler } from './useStableHandler'

/** A game calls one of these, once, with the whole seconds played. */
export type GameProps = { onWin: (duration: number) => void; onLoss: (duration: number) => void }

type Options = GameProps & {
  /** Must keep its identity between renders. */
  rules: GameRulesContent
  timeLimit: number
  /** False while the board is loading. The rules open again once it is there. */
  isReady?: boolean
  /** While true, a stopped clock does not start; a running one goes on. */
  delaysClock?: boolean
  /** Milliseconds between the return to the game and its rules. */
  reopenDelay?: number
}

/**
 * What all games share: the rules open first and at each return, the clock runs only while the player can see the
 * board, and the game ends once.
 */
export function useRound({ rules, timeLimit, onWin, onLoss, isReady = true, delaysClock, reopenDelay }: Options) {
  const { isOpen, open, setContent } = useGameRules()
  const [clock] = useState(() => createGameClock(timeLimit))
  const [isOver, setOver] = useState(false)
  const hasReported = useRef(false)
  const hasShownRules = useRef(false)
  const isFocused = useIsFocused()
  const isInView = useIsAppActive() && isFocused
  const canPlay = isReady && isInView && !isOpen && !isOver

  const endGame = useStableHandler((isWin: boolean) => {
    if (hasReported.current) return
    hasReported.current = true
    clock.stop()
    setOver(true)
    const report = isWin ? onWin : onLoss
    report(timeLimit - clock.secondsLeft())
  })

  // "How to play" may have changed the button's text while the board was loading.
  useEffect(() => {
    hasShownRules.current = false
    setContent(rules)
  }, [setContent, rules, isReady])

  useEffect(() => {
    if (!isInView || isOver) return
    if (hasShownRules.current && reopenDelay) {
      const timer = setTimeout(open, reopenDelay)
      return () => clearTimeout(timer)
    }
    hasShownRules.current = true
    open()
  }, [isInView, isOver, isReady, open, reopenDelay])

  useEffect(() => {
    if (!canPlay) clock.stop()
    else if (!delaysClock) clock.startTimer()
  }, [clock, canPlay, delaysClock])

  useEffect(() => {
    const unsubscribe = clock.subscribe(() => clock.secondsLeft() === 0 && endGame(false))
    return () => {
      unsubscribe()
      clock.stop()
    }
  }, [clock, endGame])

  return { clock, canPlay, isOver, endGame }
}
