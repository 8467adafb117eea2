import { TaskItem } from '../../../components/cards/TaskItem'
import { useNow } from '../../../hooks/useNow'
import { getVideoTimeLeft } from '../dailyAdRules'
import type { VideoItemProps } from '../shared/RewardedVideoStreakTaskItem'
import { useDailyAds, useRewardAmount } from '../useDailyAds'

/** Offers the day's next video, if there is one. */
export function RewardedVideoListItem(_props: VideoItemProps) {
  const { canWatch, claimTitle, watch } = useDailyAds()
  const amount = useRewardAmount()
  const timeLeft = useNow(getVideoTimeLeft)
  if (!canWatch) return null
  return (
    <TaskItem
      themeType="Light"
      earnings={amount}
      earningsType="PTS"
      description="Daily Ad Reward"
      details={`⏰ · ${timeLeft}`}
      buttonText={claimTitle}
      onPress={watch}
    />
  )
}
