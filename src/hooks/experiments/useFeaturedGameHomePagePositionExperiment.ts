import { useExperiment } from './useExperiment'

export const FEATURED_GAME_HOME_PAGE_POSITION_EXPERIMENT_COHORTS = { CONTROL: 'control', TOP: 'TOP' } as const

/** Off on purpose, in every cohort: the featured game keeps its usual place. */
export const useFeaturedGameHomePagePositionExperiment = () => ({
  isFeaturedGameHomePagePositionExperimentEnabled: false,
  cohortName: useExperiment('FEATURED_GAME_HOME_PAGE_POSITION').cohortName,
})
