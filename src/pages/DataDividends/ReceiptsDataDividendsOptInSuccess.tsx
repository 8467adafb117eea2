import { analytics } from '../../analytics/analytics'
import { closeFlow, useParams, useStack, type Stack } from '../../hooks/navigation'
import { useLeaveOnBack } from '../../hooks/useLeaveOnBack'
import { useOnePress } from '../../hooks/useOnePress'
import { runCallback } from '../../utils/callbackRegistry'
import { gateWording } from './dataDividendsRules'
import { DividendsActivatedPage } from './shared/DividendsActivatedPage'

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

  return <DividendsActivatedPage activity={`start ${activity}`} button={button} onPress={press(finish)} />
}
