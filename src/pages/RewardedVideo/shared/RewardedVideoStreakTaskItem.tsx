import { useNavigation } from '@react-navigation/native'
import { StyleSheet, View } from 'react-native'
import { CountdownBadge } from '../../../components/cards/CountdownBadge'
import { TaskItem } from '../../../components/cards/TaskItem'
import { SlowNote } from '../../../components/feedback/SlowNote'
import { Spinner } from '../../../components/feedback/Spinner'
import { Group } from '../../../components/layout/Group'
import { CustomText } from '../../../components/text/CustomText'
import { useOnePress } from '../../../hooks/useOnePress'
import { useAppSelector } from '../../../store/hooks'
import { theme } from '../../../theme/theme'
import { StreakPills } from '../components/StreakPills'
import { getVideoTimeLeft } from '../streakRules'
import { useDailyAds, useIsStreakKnown, useRewardAmount } from '../useDailyAds'

export const RewardedVideoStreakTaskItemPlacement = {
  HOME: 'HOME_SCREEN',
  TASKS: 'TASK_LIST',
  SUCCESS: 'SUCCESS',
  FULL_SCREEN: 'FULL_SCREEN',
} as const

export type VideoItemProps = {
  /** The screen that shows the item. It looks the same on all of them. */
  placement: (typeof RewardedVideoStreakTaskItemPlacement)[keyof typeof RewardedVideoStreakTaskItemPlacement]
}

const TITLE = 'Daily Ad Streak'

/** Home's card for the day's videos. */
export function RewardedVideoStreakTaskItem(_props: VideoItemProps) {
  const navigation = useNavigation()
  const press = useOnePress()
  const ads = useDailyAds()
  const reward = useRewardAmount()
  const { dailyStreak, expiresAt } = useAppSelector(({ video }) => video.streak.daily)
  const isStreakKnown = useIsStreakKnown()

  if (ads.isBarred) return null
  if (ads.isLoading || ads.isClaimingFallback) {
    return (
      <Group aria-label={TITLE} style={[styles.card, styles.loading]}>
        <Spinner />
        <CustomText style={styles.title}>{TITLE}</CustomText>
        <SlowNote />
      </Group>
    )
  }

  function subtitle() {
    if (isStreakKnown && dailyStreak === 0) return 'Start a streak to earn big'
    if (!ads.isBelowCap) return 'Come back tomorrow to earn more'
    if (ads.totalWatchedToday > 0) return `${ads.userVideoCapValue - ads.totalWatchedToday} videos remaining`
    if (!isStreakKnown) return 'Watch daily to earn more'
    return <CountdownBadge text={() => getVideoTimeLeft(expiresAt)} />
  }

  const isClaimable = ads.canWatch || (ads.canUseFallback && ads.isBelowCap)
  return (
    <View style={styles.card}>
      <TaskItem
        themeType="Light"
        earnings={isClaimable && reward}
        earningsType="PTS"
        description={TITLE}
        details={subtitle()}
        hasCTA={isClaimable}
        buttonText="Claim"
        onPress={ads.canWatch ? ads.watch : ads.claimFallback}
      />
      <View style={styles.pills}>
        <StreakPills
          reward={reward}
          totalWatchedToday={ads.totalWatchedToday}
          onPress={press(() => navigation.navigate('RewardedVideoStreakFullScreen'))}
        />
      </View>
    </View>
  )
}

const styles = StyleSheet.create({
  card: { backgroundColor: 'white', borderRadius: theme.BUTTON_BORDER_RADIUS },
  // As tall as the loaded card, so that the list does not jump after each video.
  loading: { height: 164, alignItems: 'center', justifyContent: 'center', gap: 12 },
  title: { ...theme.textStyles.BODY_LG_STRONG, color: theme.ZUVI_BLACK },
  pills: { paddingHorizontal: 20, paddingBottom: 16 },
})
