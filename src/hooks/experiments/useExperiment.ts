import { readAssignment } from '../../api/assignments'
import { useAppSelector } from '../../store/hooks'

/** The user's cohort in an experiment. `value` is whatever the server sent, so validate it before use. */
export function useExperiment(experimentName: string) {
  return readAssignment(useAppSelector((state) => state.experiment.experimentsV2[experimentName]))
}
