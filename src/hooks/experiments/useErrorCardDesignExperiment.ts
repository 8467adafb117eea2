import { useExperiment } from './useExperiment'

export const ERROR_CARD_DESIGN_COHORTS = {
  CONTROL: 'control',
  BLACK_FIX_ERROR: 'BLACK_FIX_ERROR',
  BLACK_RE_VERIFY: 'BLACK_RE_VERIFY',
  RED_RE_VERIFY: 'RED_RE_VERIFY',
} as const

export function useErrorCardDesignExperiment() {
  const { isExperimentEnabled, cohortName } = useExperiment('ERROR_CARD_DESIGN')
  const isBlackFixError = cohortName === ERROR_CARD_DESIGN_COHORTS.BLACK_FIX_ERROR
  const isBlackReVerify = cohortName === ERROR_CARD_DESIGN_COHORTS.BLACK_RE_VERIFY
  const isRedReVerify = cohortName === ERROR_CARD_DESIGN_COHORTS.RED_RE_VERIFY
  return {
    isErrorCardDesignExperimentEnabled: isExperimentEnabled,
    cohortName,
    isControl: cohortName === ERROR_CARD_DESIGN_COHORTS.CONTROL,
    isBlackFixError,
    isBlackReVerify,
    isRedReVerify,
    /** The cards ask to verify a connection instead of reporting an error. */
    isReVerify: isBlackReVerify || isRedReVerify,
    /** Their button is black, not red. */
    isBlack: isBlackFixError || isBlackReVerify,
  }
}
