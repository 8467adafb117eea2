import { analytics } from '../../analytics/analytics'
import { FormButton } from '../../components/buttons/FormButton'
import { SuccessPage } from '../../components/layout/SuccessPage'
import { closeFlow, useParams, useStack } from '../../hooks/navigation'
import { DATA_DIVIDEND_REASON } from '../../hooks/useDataDividendCallback'
import { useOnePress } from '../../hooks/useOnePress'
import { runCallback } from '../../utils/callbackRegistry'
import { gateWording } from './dataDividendsRules'

export function ReceiptsDataDividendsOptInSuccess() {
  const stack = useStack()
  const press = useOnePress()
  const { callback, reason } = useParams<'ReceiptsDataDividendsOptInSuccess'>()
  const { activity, button } = gateWording(reason)

  function finish() {
    analytics.track('[ReceiptsDataDividends] Finish Opt In')
    // A video opens no page of its own, so nothing else would take the user away from this one.
    if (reason === DATA_DIVIDEND_REASON.VIDEOS) {
      closeFlow(stack)
      return runCallback(callback)
    }
    // The action runs only once. If the user comes back here afterwards, the button just leaves.
    if (callback && !runCallback(callback)) closeFlow(stack)
  }

  return (
    <SuccessPage
      title="Data Dividends activated!"
      message={`You are now eligible to get paid for your data, and can start ${activity}. View and update your data settings anytime in the sidebar.`}
      footer={<FormButton isPrimary title={button} onPress={press(finish)} />}
    />
  )
}
