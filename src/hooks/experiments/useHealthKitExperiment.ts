import { useExperiment } from './useExperiment'

export function useHealthKitExperiment() {
  const { isExperimentEnabled, cohortName } = useExperiment('HEALTH_KIT_EXPERIMENT')
  return { isHealthKitExperimentEnabled: isExperimentEnabled, cohortName }
}
