import { useExperiment } from './useExperiment'

/** Whether onboarding passes through the premium offer. */
export function usePremiumFakeDoorExperiment() {
  return { isPremiumFakeDoorExperimentEnabled: useExperiment('PREMIUM_FAKE_DOOR_2025_V2').isExperimentEnabled }
}
