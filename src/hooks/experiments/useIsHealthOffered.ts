import { useGoogleFitExperiment } from './useGoogleFitExperiment'
import { useHealthKitExperiment } from './useHealthKitExperiment'
import { os } from '../../utils/platform'

/** Whether the experiment of this phone's own health platform is on. */
export function useIsHealthOffered() {
  const { isHealthKitExperimentEnabled } = useHealthKitExperiment()
  const { isGoogleFitExperimentEnabled } = useGoogleFitExperiment()
  return os === 'ios' ? isHealthKitExperimentEnabled : isGoogleFitExperimentEnabled
}
