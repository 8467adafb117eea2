import { closeFlow, useParams, useStack } from '../../hooks/navigation'
import { useAppStore } from '../../store/hooks'
import { hasDataDividends } from '../../store/policyAuthorization/policyAuthorizationRules'
import { GatePage } from './components/GatePage'

export function ReceiptsDataDividendsOptInPageTwo() {
  const stack = useStack()
  const store = useAppStore()
  const { callback } = useParams<'ReceiptsDataDividendsOptInPageTwo'>()

  // This consent alone does not satisfy the gate.
  function goOn() {
    if (!hasDataDividends(store.getState().policyAuthorization)) return closeFlow(stack)
    stack.navigate('ReceiptsDataDividendsOptInSuccess', { callback })
  }

  return (
    <GatePage
      name="ReceiptsDataDividendsOptInPageTwo"
      title="What about data dividends for anonymized data?"
      button="Get Anonymized Data Dividends"
      grants={['anonymous_research']}
      exit="onBack"
      onRecorded={goOn}
    />
  )
}
