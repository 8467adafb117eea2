import { useExperiment } from '../../hooks/experiments/useExperiment'
import { useAmount } from '../../store/hooks'
import type { EmailOffer } from './emailTexts'

export function useEmailOffer(hasBonus: boolean): EmailOffer {
  const { isExperimentEnabled, cohortName } = useExperiment('EMAIL_PURCHASE_V3')
  const weekly = useAmount('email_sync')
  return { isExperimentEnabled, cohortName, weekly, hasBonus }
}
