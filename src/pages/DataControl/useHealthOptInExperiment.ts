import { useExperiment } from '../../hooks/experiments/useExperiment'

export function useHealthOptInExperiment() {
  const { isExperimentEnabled } = useExperiment('HEALTH_OPT_INS_CONTROL_CENTER_EXPERIMENT')
  return { isHealthOptInExperimentEnabled: isExperimentEnabled }
}
