import { useExperiment } from './useExperiment'

export const NEW_ACCOUNTS_PAGE_COHORTS = { CONTROL: 'control', NEW_PAGE: 'NEW_PAGE' } as const

export function useNewAccountsPageExperiment() {
  const { isExperimentEnabled, cohortName } = useExperiment('NEW_ACCOUNTS_PAGE')
  return {
    isNewAccountsPageExperimentEnabled: isExperimentEnabled,
    cohortName,
    isControl: cohortName === NEW_ACCOUNTS_PAGE_COHORTS.CONTROL,
    isNewPage: cohortName === NEW_ACCOUNTS_PAGE_COHORTS.NEW_PAGE,
  }
}
