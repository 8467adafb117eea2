import { useEffect, useEffectEvent, type ComponentType } from 'react'
import { StyleSheet } from 'react-native'
import { analytics } from '../../analytics/analytics'
import { GameName } from '../../api/records/games'
import { TitleBar } from '../../components/layout/TitleBar'
import { closeFlow, useParams, useStack } from '../../hooks/navigation'
import { useTrackedPress } from '../../hooks/useTrackedPress'
import { useAppDispatch } from '../../store/hooks'
import { submitGameResult } from '../../store/zuviGame/zuviGameOperations'
import { ColorSort } from './colorSort/ColorSort'
import { GamePage } from './GamePage'
import { MemoryMatch } from './memory/MemoryMatch'
import { GameRulesSheet } from './round/GameRulesSheet'
import type { GameProps } from './round/useRound'
import { SolitaireSprint } from './solitaire/SolitaireSprint'
import { usePlayCount } from './usePlayCount'
import { WordGrid } from './wordHunt/WordGrid'

const GAMES: Partial<Record<string, ComponentType<GameProps>>> = {
  [GameName.SolitaireSprint]: SolitaireSprint,
  [GameName.MemoryMatch]: MemoryMatch,
  [GameName.WordGrid]: WordGrid,
  [GameName.ColorSort]: ColorSort,
}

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
  const about = { gameName, playCount: usePlayCount(gameName) }
  const Game = GAMES[gameName]

  const trackStart = useEffectEvent(() => analytics.trackWithProperties('[ZuviGame] Game Started', about))
  useEffect(() => trackStart(), [])

  const finish = (isWin: boolean) => (duration: number) => {
    analytics.trackWithProperties(isWin ? '[ZuviGame] Game Won' : '[ZuviGame] Game Lost', { ...about, duration })
    void dispatch(submitGameResult({ gameName, isWin, duration }))
    stack.navigate('ZuviPlayAgain', { gameName, isWin })
  }
  const exit = press('[ZuviGame] Game Exit', () => closeFlow(stack), about)

  return (
    <GamePage header={<TitleBar title="Daily Zuvi Game" color="white" onClose={exit} />} contentStyle={styles.content}>
      {Game && <Game onWin={finish(true)} onLoss={finish(false)} />}
    </GamePage>
  )
}

const styles = StyleSheet.create({ content: { padding: 0 } })
