import { analytics } from '../../analytics/analytics'
import { FormButton } from '../../components/buttons/FormButton'
import { SuccessPage } from '../../components/layout/SuccessPage'
import { closeFlow, useParams, useStack, type Stack } from '../../hooks/navigation'
import { useLeaveOnBack } from '../../hooks/useLeaveOnBack'
import { useOnePress } from '../../hooks/useOnePress'
import { runCallback } from '../../utils/callbackRegistry'
import { gateWording } from './dataDividendsRules'

/** Returns to the page that asked for the consents, which may be in the same stack. */
function closeOptIn(stack: Stack) {
  const { routes } = stack.getState()
  const firstOptIn = routes.findIndex(({ name }) => name.startsWith('ReceiptsDataDividends'))
  if (firstOptIn > 0) stack.pop(routes.length - firstOptIn)
  else closeFlow(stack)
}

export function ReceiptsDataDividendsOptInSuccess() {
  const stack = useStack()
  const press = useOnePress()
  const leave = useLeaveOnBack(() => closeOptIn(stack))
  const { callback, reason } = useParams<'ReceiptsDataDividendsOptInSuccess'>()
  const { activity, button } = gateWording(reason)

  function finish() {
    analytics.track('[ReceiptsDataDividends] Finish Opt In')
    leave()
    runCallback(callback)
  }

  return (
    <SuccessPage
      title="Data Dividends activated!"
      message={`You are now eligible to get paid for your data, and can start ${activity}. View and update your data settings anytime in the sidebar.`}
      footer={<FormButton isPrimary title={button} onPress={press(finish)} />}
    />
  )
}
