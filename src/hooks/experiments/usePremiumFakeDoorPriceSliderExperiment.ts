import { useExperiment } from './useExperiment'

export function usePremiumFakeDoorPriceSliderExperiment() {
  const { isExperimentEnabled } = useExperiment('PREMIUM_FAKE_DOOR_PRICE_SLIDER_2025')
  return { isPremiumFakeDoorPriceSliderExperimentEnabled: isExperimentEnabled }
}
