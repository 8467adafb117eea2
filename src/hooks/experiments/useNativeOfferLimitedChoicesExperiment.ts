import { useExperiment } from './useExperiment'

export const NATIVE_OFFER_LIMITED_CHOICES_EXPERIMENT_COHORTS = {
  CONTROL: 'control',
  SIMPLE_LIMITING: 'simple_limiting',
  REFRESHING: 'refreshing',
  UNLOCKING: 'unlocking',
} as const

export function useNativeOfferLimitedChoicesExperiment() {
  const { isExperimentEnabled, cohortName } = useExperiment('NATIVE_OFFER_LIMITED_CHOICES')
  return { isNativeOfferLimitedChoicesExperimentEnabled: isExperimentEnabled, cohortName }
}
