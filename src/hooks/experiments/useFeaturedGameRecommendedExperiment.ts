import { useExperiment } from './useExperiment'

export function useFeaturedGameRecommendedExperiment() {
  const { isExperimentEnabled, cohortName } = useExperiment('FEATURED_GAME_RECOMMENDED')
  return { isFeaturedGameRecommendedExperimentEnabled: isExperimentEnabled, cohortName }
}
