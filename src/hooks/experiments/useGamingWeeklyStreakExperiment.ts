import { wholePoints } from '../../utils/points'
import { isRecord } from '../../utils/records'
import { useExperiment } from './useExperiment'

export type GamingWeeklyStreakConfig = {
  /** "flat" pays `baseReward` a week; "progressive" begins at `startReward` and grows up to `maxReward`. */
  rewardType: string
  baseReward: number
  startReward: number
  increment: number
  maxReward: number
}

/** Without a value from the server, the streak pays nothing. */
export function useGamingWeeklyStreakExperiment() {
  const { isExperimentEnabled, cohortName, value } = useExperiment('GAMING_WEEKLY_STREAK')
  const sent = isRecord(value) ? value : {}
  const experimentValue: GamingWeeklyStreakConfig = {
    rewardType: String(sent.rewardType ?? ''),
    baseReward: wholePoints(sent.baseReward),
    startReward: wholePoints(sent.startReward),
    increment: wholePoints(sent.increment),
    maxReward: wholePoints(sent.maxReward),
  }
  return { isGamingWeeklyStreakExperimentEnabled: isExperimentEnabled, cohortName, experimentValue }
}

/** The first week of a streak pays nothing, so ask from week 2 on. */
export function getPointsForGamingWeeklyStreak(week: number, config: GamingWeeklyStreakConfig): number {
  if (config.rewardType === 'flat') return config.baseReward
  if (config.rewardType !== 'progressive') return 0
  return Math.min(config.startReward + (week - 2) * config.increment, config.maxReward)
}

/** The bonus to show for a week: none for the first, and none where the server sent no value. */
export const shownWeekBonus = (week: number, config: GamingWeeklyStreakConfig) =>
  week > 1 && config.rewardType ? getPointsForGamingWeeklyStreak(week, config) : undefined
