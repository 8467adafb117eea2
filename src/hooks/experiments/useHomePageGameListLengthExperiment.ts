import { useExperiment } from './useExperiment'

export function useHomePageGameListLengthExperiment() {
  const { isExperimentEnabled, cohortName } = useExperiment('HOME_PAGE_GAME_LIST_LENGTH')
  return { isHomePageGameListLengthExperimentEnabled: isExperimentEnabled, cohortName }
}
