import { os } from '../../utils/platform'

export const ANDROID_APP_USAGE_DATA_ACCESS_EXPERIMENT_COHORTS = {
  TEST: 'test',
  TEST_OPTIONAL_PLAYTIME: 'test_optional_playtime',
} as const

/** Not controlled by the server: every Android phone is in "test". */
export function useAndroidDataUsageAccessExperiment() {
  return {
    isAndroidDataUsageAccessExperimentEnabled: os === 'android',
    androidAppUsageDataAccessExperimentCohort: ANDROID_APP_USAGE_DATA_ACCESS_EXPERIMENT_COHORTS.TEST as string,
  }
}
