import { useExperiment } from './useExperiment'

export const ERROR_CARD_DESIGN_COHORTS = {
  CONTROL: 'control',
  BLACK_FIX_ERROR: 'BLACK_FIX_ERROR',
  BLACK_RE_VERIFY: 'BLACK_RE_VERIFY',
  RED_RE_VERIFY: 'RED_RE_VERIFY',
} as const

export function useErrorCardDesignExperiment() {
  const { isExperimentEnabled, cohortName } = useExperiment('ERROR_CARD_DESIGN')
  return {
    isErrorCardDesignExperimentEnabled: isExperimentEnabled,
    cohortName,
    isControl: cohortName === ERROR_CARD_DESIGN_COHORTS.CONTROL,
    isBlackFixError: cohortName === ERROR_CARD_DESIGN_COHORTS.BLACK_FIX_ERROR,
    isBlackReVerify: cohortName === ERROR_CARD_DESIGN_COHORTS.BLACK_RE_VERIFY,
    isRedReVerify: cohortName === ERROR_CARD_DESIGN_COHORTS.RED_RE_VERIFY,
  }
}
