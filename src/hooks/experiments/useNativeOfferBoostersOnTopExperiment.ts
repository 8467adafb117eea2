import { useExperiment } from './useExperiment'

export function useNativeOfferBoostersOnTopExperiment() {
  const { isExperimentEnabled } = useExperiment('NATIVE_OFFER_BOOSTERS_ON_TOP')
  return { isNativeOfferBoostersOnTopExperimentEnabled: isExperimentEnabled }
}
