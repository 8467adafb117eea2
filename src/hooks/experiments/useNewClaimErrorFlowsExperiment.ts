import { useExperiment } from './useExperiment'

export const NEW_CLAIM_ERROR_FLOWS_COHORTS = {
  CONTROL: 'control',
  CONSOLIDATED: 'CONSOLIDATED',
  CLAIMS_NOT_ERRORS: 'CLAIMS_NOT_ERRORS',
} as const

export function useNewClaimErrorFlowsExperiment() {
  const { isExperimentEnabled, cohortName } = useExperiment('NEW_CLAIM_ERROR_FLOWS')
  return {
    isNewClaimErrorFlowsExperimentEnabled: isExperimentEnabled,
    cohortName,
    isControl: cohortName === NEW_CLAIM_ERROR_FLOWS_COHORTS.CONTROL,
    isConsolidated: cohortName === NEW_CLAIM_ERROR_FLOWS_COHORTS.CONSOLIDATED,
    isClaimsNotErrors: cohortName === NEW_CLAIM_ERROR_FLOWS_COHORTS.CLAIMS_NOT_ERRORS,
  }
}
