import { os } from '../../utils/platform'
import { useExperiment } from './useExperiment'

export const PLAYTIME_DAILY_EXPERIMENT_COHORTS = {
  GAMES_ONLY_LOW: 'games_only_low',
  GAMES_AND_APPS_LOW: 'games_and_apps_low',
  GAMES_ONLY_MID: 'games_only_mid',
  GAMES_AND_APPS_MID: 'games_and_apps_mid',
  GAMES_ONLY_HIGH: 'games_only_high',
  GAMES_AND_APPS_HIGH: 'games_and_apps_high',
} as const

export function usePlaytimeDailyExperiment() {
  const { isExperimentEnabled, cohortName } = useExperiment('ANDROID_GAMES_APPS_PLAYTIME_DAILY')
  return {
    isPlaytimeDailyExperimentEnabled: os === 'android' && isExperimentEnabled,
    playtimeDailyExperimentCohort: cohortName,
    gamesAndApps: cohortName.startsWith('games_and_apps'),
  }
}
