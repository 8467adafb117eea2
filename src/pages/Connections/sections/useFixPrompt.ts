import { useErrorCardDesignExperiment } from '../../../hooks/experiments/useErrorCardDesignExperiment'

/** The subtitle of a broken retailer or location link. */
export const useFixPrompt = () => (useErrorCardDesignExperiment().isBlackFixError ? 'Fix error' : 'Verify connection')
