import { useExperiment } from './useExperiment'

export function useBitlabsGamesHomePageExperiment() {
  const { isExperimentEnabled } = useExperiment('BITLABS_GAMES_HOME_PAGE')
  return { isBitlabsGamesHomePageExperimentEnabled: isExperimentEnabled }
}
