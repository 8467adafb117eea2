import { useExperiment } from './useExperiment'

export const CashoutNudgeExperimentCohort = {
  CONTROL: 'control',
  NEW_NUDGE: 'new_nudge',
  NEW_NUDGE_25: 'new_nudge_25',
} as const

export function useNudgeExperiment() {
  const existingUsers = useExperiment('CASHOUT_NUDGE_EXISTING_USERS')
  const newUsers = useExperiment('CASHOUT_NUDGE_NEW_USERS')
  const { isExperimentEnabled, cohortName } = existingUsers.isExperimentEnabled ? existingUsers : newUsers
  return { isExperimentEnabled, cohort: cohortName }
}
