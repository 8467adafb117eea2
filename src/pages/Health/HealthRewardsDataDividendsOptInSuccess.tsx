import { analytics } from '../../analytics/analytics'
import { FormButton } from '../../components/buttons/FormButton'
import { SuccessPage } from '../../components/layout/SuccessPage'
import { useParams, useStack } from '../../hooks/navigation'
import { useOnePress } from '../../hooks/useOnePress'
import { os } from '../../utils/platform'

export function HealthRewardsDataDividendsOptInSuccess() {
  const stack = useStack()
  const press = useOnePress()
  const { firstTimeLink } = useParams<'HealthRewardsDataDividendsOptInSuccess'>()

  function finish() {
    analytics.track('[HealthRewardsDataDividends] Finish Opt In')
    stack.replace(os === 'ios' ? 'AppleHealthInstructions' : 'GoogleFitInstructions', { firstTimeLink })
  }

  return (
    <SuccessPage
      picture="check"
      title="Data Dividends activated!"
      message="You are now eligible to get paid for your data, and can get health rewards. View and update your data settings anytime in the sidebar."
      footer={<FormButton isPrimary title="Continue" onPress={press(finish)} />}
    />
  )
}
