import { os } from '../../utils/platform'
import { useGoogleFitExperiment } from './useGoogleFitExperiment'
import { useHealthKitExperiment } from './useHealthKitExperiment'

/** Whether the experiment of this phone's own health platform is on. */
export function useIsHealthOffered() {
  const { isHealthKitExperimentEnabled } = useHealthKitExperiment()
  const { isGoogleFitExperimentEnabled } = useGoogleFitExperiment()
  return os === 'ios' ? isHealthKitExperimentEnabled : isGoogleFitExperimentEnabled
}
