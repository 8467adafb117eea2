import { useNavigation } from '@react-navigation/native'
import { useEffect } from 'react'
import { StyleSheet, View } from 'react-native'
import { analytics } from '../../../analytics/analytics'
import type { GameName } from '../../../api/records/games'
import { Touchable } from '../../../components/buttons/Touchable'
import { TaskItem } from '../../../components/cards/TaskItem'
import { Group } from '../../../components/layout/Group'
import { CustomText } from '../../../components/text/CustomText'
import { useExperiment } from '../../../hooks/experiments/useExperiment'
import { useTrackedPress } from '../../../hooks/useTrackedPress'
import { useAppSelector } from '../../../store/hooks'
import { TASK_CARD_HEIGHT, taskItemStyles } from '../../../theme/taskItemStyles'
import { theme } from '../../../theme/theme'
import { CountdownTimer } from '../CountdownTimer'
import { GameIcon } from '../GameIcon'
import { useHasBonusPlay, usePlayCount } from '../usePlayCount'
import { canPlay, WIN_POINTS } from './games'

const GENERAL_TITLE = 'Daily Zuvi Game'
const PER_WIN = `${WIN_POINTS} pts/win`
const ICON_CARD_HEIGHT = 89

/** Home's card of the daily game. */
export function ZuviGameTaskItem({ game, title }: { game: GameName; title: string }) {
  const navigation = useNavigation()
  const press = useTrackedPress()
  const playCount = usePlayCount(game)
  const hasBonusPlay = useHasBonusPlay()
  const isLoading = useAppSelector(({ zuviGame }) => zuviGame.loading || zuviGame.pendingReports.length > 0)
  const design = useExperiment('DAILY_ZUVI_GAME_CARD_DESIGN_V2').cohortName
  const hasIcon = design === 'ICON_ZUVIGAME_PTS'
  const height = hasIcon ? ICON_CARD_HEIGHT : TASK_CARD_HEIGHT

  useEffect(() => {
    if (!isLoading) analytics.trackWithProperties('[ZuviGame] Game Card Shown', { gameName: game, title, playCount })
  }, [game, title, playCount, isLoading])

  const play = press(
    '[ZuviGame] Game Card Clicked',
    () => navigation.navigate('GameNavigator', { screen: 'GameContainer', params: { game } }),
    { gameName: game, title, playCount },
  )

  // Keeps its height, so that Home does not jump at each fetch of the offers.
  if (isLoading) return <View style={{ height }} />

  if (!canPlay(playCount, hasBonusPlay)) {
    return (
      <Group aria-label={title} style={[styles.card, { height }]}>
        <Texts title={title} details="Come back tomorrow to earn" color={theme.colors.TEXT_SECONDARY} />
        <CountdownTimer />
      </Group>
    )
  }

  if (hasIcon) {
    return (
      <Touchable activeOpacity={0.8} onPress={play} style={[styles.card, { height }]}>
        <GameIcon game={game} size={42} radius={8} />
        <Texts title={GENERAL_TITLE} details={PER_WIN} color={theme.ZUVI_PURPLE} />
        <View style={taskItemStyles.claimBtn}>
          <CustomText style={taskItemStyles.taskBtnText}>Play</CustomText>
        </View>
      </Touchable>
    )
  }

  const leadsWithPoints = design === 'PTS_ZUVIGAME'
  return (
    <TaskItem
      themeType="Light"
      description={leadsWithPoints ? GENERAL_TITLE : title}
      earnings={WIN_POINTS}
      earningsType="PTS"
      details={leadsWithPoints ? <CustomText style={styles.purple}>{PER_WIN}</CustomText> : 'Play daily to earn'}
      buttonText="Play"
      onPress={play}
    />
  )
}

function Texts({ title, details, color }: { title: string; details: string; color: string }) {
  return (
    <View style={styles.texts}>
      <CustomText numberOfLines={1} style={[taskItemStyles.taskDescription, styles.title]}>
        {title}
      </CustomText>
      <CustomText style={[taskItemStyles.taskDetails, { color }]}>{details}</CustomText>
    </View>
  )
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 10,
    paddingHorizontal: 20,
    borderRadius: theme.BUTTON_BORDER_RADIUS,
    backgroundColor: 'white',
  },
  texts: { flex: 1 },
  title: { color: theme.ZUVI_BLACK },
  purple: { color: theme.ZUVI_PURPLE },
})
