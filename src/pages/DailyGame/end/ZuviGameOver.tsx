import { useEffect } from 'react'
import { StyleSheet } from 'react-native'
import { analytics } from '../../../analytics/analytics'
import { TitleBar } from '../../../components/layout/TitleBar'
import { useParams, useStack } from '../../../hooks/navigation'
import { useTrackedPress } from '../../../hooks/useTrackedPress'
import { useAppSelector } from '../../../store/hooks'
import { GamePage } from '../GamePage'
import { usePlayCount } from '../usePlayCount'
import { OffersList } from './OffersList'

/** Ends the visit with games that pay. */
export function ZuviGameOver() {
  const { gameName, isWin } = useParams<'ZuviGameOver'>()
  const stack = useStack()
  const press = useTrackedPress()
  const playCount = usePlayCount(gameName)
  const screenType = useAppSelector(({ zuviGame }) => zuviGame.lastShownScreenType)

  useEffect(() => {
    analytics.trackWithProperties('[ZuviGame] Game Over Screen Shown', { gameName, isWin, screenType, playCount })
  }, [gameName, isWin, screenType, playCount])

  const about = { gameName, isWin, screenType, playCount }
  const exit = press('[ZuviGame] Game Over Screen Exited', () => stack.navigate('Home'), about)

  return (
    <GamePage header={<TitleBar color="white" onClose={exit} />} contentStyle={styles.content}>
      <OffersList type={screenType} gameName={gameName} onLeave={exit} />
    </GamePage>
  )
}

const styles = StyleSheet.create({ content: { justifyContent: 'flex-end', paddingTop: 0 } })
