import { useState } from 'react'
import { GameName } from '../../../api/records/games'
import { haptic } from '../../../native/Haptics'
import { RoundLayout } from '../round/RoundLayout'
import { rulesOf } from '../round/rulesOf'
import { useMessage } from '../round/useMessage'
import { useRound, type GameProps } from '../round/useRound'
import { useStableHandler } from '../round/useStableHandler'
import { executeMove, initializeGame, isSorted, isValidMove, SETTINGS } from './colorSortRules'
import { TubeBoard } from './TubeBoard'

const RULES = rulesOf(GameName.ColorSort, 'How to Play Color Sort', {
  art: 'Move balls to group them by color.',
  arrows_counterclockwise: 'Think ahead to avoid getting stuck.',
})

export function ColorSort({ onWin, onLoss }: GameProps) {
  const { clock, canPlay, endGame } = useRound({ rules: RULES, timeLimit: SETTINGS.timeLimit, onWin, onLoss })
  const [deal] = useState(initializeGame)
  const [tubes, setTubes] = useState(deal.tubes)
  const [selectedTubeId, setSelectedTubeId] = useState<number>()
  // The tutorial marks these tubes in turn. Any tap moves it on.
  const [tutorialTubeIds, setTutorialTubeIds] = useState([deal.tutorialMove.source, deal.tutorialMove.destination])
  const [message, showErrorMessage] = useMessage(2000)

  function select(id: number) {
    if (tubes[id].balls.length === 0) return showErrorMessage("Can't select an empty tube")
    haptic('light')
    setSelectedTubeId(id)
  }

  function move(source: number, destination: number) {
    if (!isValidMove(tubes[source], tubes[destination])) {
      haptic('errorNotification')
      return showErrorMessage('Invalid move')
    }
    haptic('medium')
    const next = executeMove(tubes, { source, destination })
    setTubes(next)
    if (isSorted(next)) endGame(true)
  }

  const handleTubePress = useStableHandler((id: number) => {
    setTutorialTubeIds(tutorialTubeIds.slice(1))
    if (!canPlay) return
    if (selectedTubeId === undefined) return select(id)
    setSelectedTubeId(undefined)
    if (id !== selectedTubeId) move(selectedTubeId, id)
  })

  return (
    <RoundLayout clock={clock} message={message}>
      <TubeBoard
        tubes={tubes}
        selectedTubeId={selectedTubeId}
        tutorialTubeId={tutorialTubeIds.at(0)}
        handleTubePress={handleTubePress}
      />
    </RoundLayout>
  )
}
