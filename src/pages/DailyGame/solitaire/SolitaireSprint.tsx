import { useEffect, useState } from 'react'
import { GameName } from '../../../api/records/games'
import { useAfter } from '../../../hooks/useAfter'
import { haptic } from '../../../native/Haptics'
import type { GameCard } from '../cards/deck'
import { RoundLayout } from '../round/RoundLayout'
import { rulesOf } from '../round/rulesOf'
import { useMessage } from '../round/useMessage'
import { useRound, type GameProps } from '../round/useRound'
import { useStableHandler } from '../round/useStableHandler'
import { SolitaireBoard } from './SolitaireBoard'
import { advanceGuide, afterDraw, afterMove, initializeGame, refusalOf } from './solitairePlay'
import { cardsLeft } from './solitaireRules'

const GUIDE_DELAY = 300

const RULES = rulesOf(GameName.SolitaireSprint, 'Mini Solitaire', {
  spades: 'Stack cards in descending or ascending order.',
  hourglass: 'Clear the board before time runs out.',
})

export function SolitaireSprint({ onWin, onLoss }: GameProps) {
  const { clock, canPlay, isOver, endGame } = useRound({ rules: RULES, timeLimit: 60, onWin, onLoss })
  const [play, setPlay] = useState(initializeGame)
  const [message, showMessage] = useMessage(3000)
  // The frame renders first, and the cards right after it.
  const areAssetsReady = useAfter(0)

  // Each change of the board restarts the delay, so the guide never works on an older board.
  useEffect(() => {
    if (!play.guideStep || isOver) return
    const timer = setTimeout(() => setPlay(advanceGuide), GUIDE_DELAY)
    return () => clearTimeout(timer)
  }, [play, isOver])

  const handleGridCardPress = useStableHandler((card: GameCard) => {
    if (!canPlay || !card.faceUp) return
    const refusal = refusalOf(play, card)
    if (refusal) return showMessage(refusal)

    haptic('light')
    const next = afterMove(play, card)
    setPlay(next)
    if (cardsLeft(next.board) === 0) endGame(true)
  })

  function drawCard() {
    if (!canPlay) return
    showMessage(undefined)
    setPlay(afterDraw)
  }

  return (
    <RoundLayout
      clock={clock}
      message={message}
      messageAt="top"
      loadingText={areAssetsReady ? undefined : 'Loading game assets...'}
    >
      <SolitaireBoard play={play} onCardPress={handleGridCardPress} onStockPress={drawCard} />
    </RoundLayout>
  )
}
