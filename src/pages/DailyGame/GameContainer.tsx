import { useEffect, useState, type ComponentType } from 'react'
import { StyleSheet } from 'react-native'
import { analytics } from '../../analytics/analytics'
import { GameName } from '../../api/records/games'
import { TitleBar } from '../../components/layout/TitleBar'
import { closeFlow, useParams, useStack } from '../../hooks/navigation'
import { useTrackedPress } from '../../hooks/useTrackedPress'
import { useAppDispatch, useAppSelector } from '../../store/hooks'
import { endBonusPlay } from '../../store/video/videoSection'
import { submitGameResult } from '../../store/zuviGame/zuviGameOperations'
import { showFlash } from '../../utils/flash'
import { SECOND } from '../../utils/time'
import { ColorSort } from './colorSort/ColorSort'
import { GamePage } from './GamePage'
import { MemoryMatch } from './memory/MemoryMatch'
import { GameRulesSheet } from './round/GameRulesSheet'
import type { GameProps } from './round/useRound'
import { FREE_PLAYS, WIN_POINTS } from './shared/games'
import { SolitaireSprint } from './solitaire/SolitaireSprint'
import { usePlayCount } from './usePlayCount'
import { WordGrid } from './wordHunt/WordGrid'

const GAMES: Partial<Record<string, ComponentType<GameProps>>> = {
  [GameName.SolitaireSprint]: SolitaireSprint,
  [GameName.MemoryMatch]: MemoryMatch,
  [GameName.WordGrid]: WordGrid,
  [GameName.ColorSort]: ColorSort,
}

const UNCONFIRMED_WIN = `We couldn't confirm your win, so your ${WIN_POINTS} pts may not have been added.`

/** One play of a game. A replay opens a new container. */
export function GameContainer() {
  return (
    <GameRulesSheet>
      <GameContainerWithRules />
    </GameRulesSheet>
  )
}

function GameContainerWithRules() {
  const { game: gameName } = useParams<'GameContainer'>()
  const stack = useStack()
  const dispatch = useAppDispatch()
  const press = useTrackedPress()
  const Game = GAMES[gameName]
  const playCount = usePlayCount(gameName)
  const pendingReports = useAppSelector(({ zuviGame }) => zuviGame.pendingReports.length)
  const [isBonusPlay] = useState(playCount + pendingReports >= FREE_PLAYS)

  useEffect(() => {
    analytics.trackWithProperties('[ZuviGame] Game Started', { gameName })
  }, [gameName])

  async function report(isWin: boolean, duration: number) {
    const outcome = await dispatch(submitGameResult({ gameName, isWin, duration }))
    const isUnconfirmed = submitGameResult.fulfilled.match(outcome) && !outcome.payload
    if (isWin && isUnconfirmed) showFlash({ message: UNCONFIRMED_WIN, type: 'danger', duration: 6 * SECOND })
  }

  const finish = (isWin: boolean) => (duration: number) => {
    analytics.trackWithProperties(isWin ? '[ZuviGame] Game Won' : '[ZuviGame] Game Lost', { gameName, duration })
    void report(isWin, duration)
    if (isBonusPlay) dispatch(endBonusPlay())
    // In its place: nobody can go back into a finished game.
    stack.replace('ZuviPlayAgain', { gameName, isWin })
  }
  const exit = press('[ZuviGame] Game Exit', () => closeFlow(stack), { gameName })

  return (
    <GamePage header={<TitleBar title="Daily Zuvi Game" color="white" onClose={exit} />} contentStyle={styles.content}>
      {Game && <Game onWin={finish(true)} onLoss={finish(false)} />}
    </GamePage>
  )
}

const styles = StyleSheet.create({ content: { padding: 0 } })
