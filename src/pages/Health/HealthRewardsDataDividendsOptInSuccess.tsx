import { analytics } from '../../analytics/analytics'
import { useParams, useStack } from '../../hooks/navigation'
import { useOnePress } from '../../hooks/useOnePress'
import { os } from '../../utils/platform'
import { DividendsActivatedPage } from '../DataDividends/shared/DividendsActivatedPage'

export function HealthRewardsDataDividendsOptInSuccess() {
  const stack = useStack()
  const press = useOnePress()
  const { firstTimeLink } = useParams<'HealthRewardsDataDividendsOptInSuccess'>()

  function finish() {
    analytics.track('[HealthRewardsDataDividends] Finish Opt In')
    stack.replace(os === 'ios' ? 'AppleHealthInstructions' : 'GoogleFitInstructions', { firstTimeLink })
  }

  return (
    <DividendsActivatedPage picture="check" activity="get health rewards" button="Continue" onPress={press(finish)} />
  )
}
