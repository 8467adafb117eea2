import { useErrorCardDesignExperiment } from '../../../hooks/experiments/useErrorCardDesignExperiment'

/** What the card of a broken link says under its title: for one link, and for several. */
export function useErrorWording() {
  return useErrorCardDesignExperiment().isReVerify
    ? { one: 'Verify connection', several: 'Verify connections' }
    : { one: 'Error, please re-link', several: 'Errors, please re-link' }
}
