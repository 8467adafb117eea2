import { useParams, useStack } from '../../hooks/navigation'
import { GatePage } from './components/GatePage'
import { gateWording } from './dataDividendsRules'

export function ReceiptsDataDividendsOptInPageOne() {
  const stack = useStack()
  const { callback, reason } = useParams<'ReceiptsDataDividendsOptInPageOne'>()
  return (
    <GatePage
      name="ReceiptsDataDividendsOptInPageOne"
      title={`To get paid for ${gateWording(reason).subject}, you need to turn on data dividends`}
      button="Turn On Data Dividends"
      grants={['personalized_ads', 'anonymous_research']}
      exit="onClose"
      onRecorded={() => stack.navigate('ReceiptsDataDividendsOptInSuccess', { callback, reason })}
    />
  )
}
