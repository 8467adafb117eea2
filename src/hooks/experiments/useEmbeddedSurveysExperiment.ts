import { useExperiment } from './useExperiment'

export const CohortName = { FIRST_5: 'first5', TOP_2: 'top2' } as const

export function useEmbeddedSurveysExperiment() {
  const { isExperimentEnabled, cohortName } = useExperiment('EMBEDDED_SURVEYS')
  return { isEmbeddedSurveysExperimentEnabled: isExperimentEnabled, cohortName }
}
