import { useExperiment } from './useExperiment'

/** Enabled (cohort "no_emoji") leaves the emoji out. */
export function useBoostedOfferCtaEmojiExperiment() {
  const { isExperimentEnabled, cohortName } = useExperiment('BOOSTED_OFFER_CTA_EMOJI')
  return { isBoostedOfferCtaEmojiExperimentEnabled: isExperimentEnabled, cohortName }
}
