import { TaskItem } from '../../../components/cards/TaskItem'
import { getVideoTimeLeft } from '../dailyAdRules'
import type { VideoItemProps } from '../shared/RewardedVideoStreakTaskItem'
import { useDailyAds, useRewardAmount } from '../useDailyAds'

/** Offers the day's next video, if there is one. */
export function RewardedVideoListItem(_props: VideoItemProps) {
  const { canWatch, claimTitle, watch } = useDailyAds()
  const amount = useRewardAmount()
  if (!canWatch) return null
  return (
    <TaskItem
      themeType="Light"
      earnings={amount}
      earningsType="PTS"
      description="Daily Ad Reward"
      details={`⏰ · ${getVideoTimeLeft()}`}
      buttonText={claimTitle}
      onPress={watch}
    />
  )
}
