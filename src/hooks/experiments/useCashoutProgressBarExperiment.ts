import { useExperiment } from './useExperiment'

export const CashoutProgressBarExperimentCohort = {
  CONTROL: 'control',
  PROGRESS: 'progress',
  PEDESTAL: 'pedestal',
} as const

export function useCashoutProgressBarExperiment() {
  const { isExperimentEnabled, cohortName } = useExperiment('CASHOUT_PROGRESS_BAR')
  return { isCashoutProgressBarExperimentEnabled: isExperimentEnabled, cashoutProgressBarCohortName: cohortName }
}
