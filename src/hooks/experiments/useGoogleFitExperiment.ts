import { useExperiment } from './useExperiment'

export function useGoogleFitExperiment() {
  const { isExperimentEnabled } = useExperiment('GOOGLE_FIT_EXPERIMENT')
  return { isGoogleFitExperimentEnabled: isExperimentEnabled }
}
