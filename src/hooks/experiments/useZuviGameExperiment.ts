import { useAppSelector } from '../../store/hooks'
import { isOlderThanDays } from '../../utils/dates'
import { useExperiment } from './useExperiment'

export const ZuviGameV3Cohorts = {
  RANDOM_15D_AFTER_SIGNUP: 'RANDOM_15D_AFTER_SIGNUP',
  RANDOM_30D_AFTER_SIGNUP: 'RANDOM_30D_AFTER_SIGNUP',
} as const

/** Until the user attributes are fetched, the account counts as new. */
export function useZuviGameExperiment() {
  const { isExperimentEnabled, cohortName } = useExperiment('DAILY_ZUVI_GAME_V3')
  const createdAt = useAppSelector((state) => state.userAttributes.createdAt)
  const isAccountOlderThan15Days = isOlderThanDays(createdAt, 15)
  const isAccountOlderThan30Days = isOlderThanDays(createdAt, 30)
  const isTooNew =
    (cohortName === ZuviGameV3Cohorts.RANDOM_15D_AFTER_SIGNUP && !isAccountOlderThan15Days) ||
    (cohortName === ZuviGameV3Cohorts.RANDOM_30D_AFTER_SIGNUP && !isAccountOlderThan30Days)
  return {
    zuviGameEnabled: isExperimentEnabled && !isTooNew,
    zuviGameCohortName: cohortName,
    isAccountOlderThan15Days,
    isAccountOlderThan30Days,
  }
}
