import { useExperiment } from './useExperiment'

/** Only the lower-case "control" is off: a user in "CONTROL" counts as enabled. */
export const NATIVE_GAMES_FILTER_AND_SEARCH_EXPERIMENT_COHORTS = {
  CONTROL: 'CONTROL',
  FILTERS_ONLY: 'FILTERS_ONLY',
  SEARCH_ONLY: 'SEARCH_ONLY',
  FILTERS_AND_SEARCH: 'FILTERS_AND_SEARCH',
} as const

export function useNativeGamesFilterAndSearchExperiment() {
  const { isExperimentEnabled, cohortName } = useExperiment('NATIVE_GAMES_FILTER_AND_SEARCH')
  return { isNativeGamesFilterAndSearchExperimentEnabled: isExperimentEnabled, cohortName }
}
