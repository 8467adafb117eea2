import { CustomerIO, type InAppMessageEvent } from '../../src/native/CustomerIO'
import { standIn } from '../standIn'

const MESSAGE = { messageId: 'loans-survey', deliveryId: 'simulated-delivery' }

const EXAMPLE_EVENTS: Record<string, InAppMessageEvent> = {
  messageShown: { eventType: 'messageShown', ...MESSAGE },
  messageDismissed: { eventType: 'messageDismissed', ...MESSAGE },
  errorWithMessage: { eventType: 'errorWithMessage', ...MESSAGE },
  messageActionTaken: { eventType: 'messageActionTaken', ...MESSAGE, actionName: 'requeue-Loans' },
}

export const customerIO = standIn(
  CustomerIO,
  (phone) => {
    let isStarted = false
    return {
      start: async () => void (isStarted = true),
      isStarted: () => isStarted,
      async identify() {},
      onInAppMessage(listener) {
        const subscriptions = Object.keys(EXAMPLE_EVENTS).map((event) => phone.listen(`CustomerIO.${event}`, listener))
        return () => subscriptions.forEach((unsubscribe) => unsubscribe())
      },
      dismissMessage() {},
      clearIdentity() {},
    }
  },
  { events: EXAMPLE_EVENTS, secrets: { start: [0] } },
)
