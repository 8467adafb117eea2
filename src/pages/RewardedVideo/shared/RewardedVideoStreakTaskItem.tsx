export const RewardedVideoStreakTaskItemPlacement = {
  HOME: 'HOME_SCREEN',
  TASKS: 'TASK_LIST',
  SUCCESS: 'SUCCESS',
  FULL_SCREEN: 'FULL_SCREEN',
} as const

type Props = {
  placement: (typeof RewardedVideoStreakTaskItemPlacement)[keyof typeof RewardedVideoStreakTaskItemPlacement]
}

/** The "Daily Ad Streak" card. Not built yet. */
export function RewardedVideoStreakTaskItem(_props: Props) {
  return null
}
