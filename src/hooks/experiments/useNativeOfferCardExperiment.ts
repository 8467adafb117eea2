import { useExperiment } from './useExperiment'

export const NATIVE_OFFER_CARD_EXPERIMENT_COHORTS = { BIG_CARD: 'BIG_CARD', TAGS_ONLY: 'TAGS_ONLY' } as const

export function useNativeOfferCardExperiment() {
  const { isExperimentEnabled, cohortName } = useExperiment('NATIVE_OFFER_CARD')
  return { isNativeOfferCardExperimentEnabled: isExperimentEnabled, cohortName }
}
