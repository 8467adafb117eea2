import { useExperiment } from './useExperiment'

export const EarningsPageExperimentCohort = { CONTROL: 'control', NEW_PAGE: 'new_page' } as const

export function useEarningsPageExperiment() {
  const { isExperimentEnabled, cohortName } = useExperiment('EARNINGS_PAGE')
  return { isEarningsPageExperimentEnabled: isExperimentEnabled, earningsPageCohortName: cohortName }
}
