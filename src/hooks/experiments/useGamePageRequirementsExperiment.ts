import { useExperiment } from './useExperiment'

export function useGamePageRequirementsExperiment() {
  const { isExperimentEnabled, cohortName } = useExperiment('GAME_PAGE_REQUIREMENTS')
  return { isGamePageRequirementsExperimentEnabled: isExperimentEnabled, cohortName }
}
