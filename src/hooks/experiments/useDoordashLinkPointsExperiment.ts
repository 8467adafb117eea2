import { wholePoints } from '../../utils/points'
import { useExperiment } from './useExperiment'

/** The cohorts are "ALWAYS_MORE" and "MORE_ON_FIX". */
export function useDoordashLinkPointsExperiment() {
  const { isExperimentEnabled, cohortName, value } = useExperiment('DOORDASH_LINK_POINTS')
  return { cohort: cohortName, isExperimentEnabled, pointValue: wholePoints(value) }
}
