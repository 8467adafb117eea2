import { Plaid } from '../../src/native/Plaid'
import { standIn } from '../standIn'

const linkSessionId = 'simulated-link-session'

const outcomes = { linked: 'Link the card', closed: 'Close', error: 'The bank does not answer' }
const screen = {
  title: 'Link a card',
  text: 'Through Plaid',
  field: { label: 'Bank', value: 'Harbor Credit Union' },
  outcomes,
}

export const plaid = standIn(
  Plaid,
  (phone) => ({
    create() {},
    open({ onSuccess, onExit }) {
      void phone.ask('Plaid.open', screen).then(({ outcome, data: bank }) => {
        const eventName = outcome === 'linked' ? 'HANDOFF' : 'EXIT'
        phone.emit('Plaid.onEvent', { eventName, metadata: { timestamp: new Date().toISOString(), linkSessionId } })
        if (outcome === 'linked') {
          const institution = bank ? { id: 'ins_1', name: String(bank) } : undefined
          onSuccess({ publicToken: 'simulated-public-token', metadata: { institution, accounts: [], linkSessionId } })
        } else {
          const error = { errorCode: 'INSTITUTION_DOWN', errorMessage: 'The bank does not answer' }
          onExit({ error: outcome === 'error' ? error : undefined, metadata: { linkSessionId } })
        }
      })
    },
    dismissLink() {},
    onEvent: (listener) => phone.listen('Plaid.onEvent', listener),
  }),
  {
    outcomes: { open: Object.keys(outcomes) },
    events: {
      onEvent: {
        eventName: 'TRANSITION_VIEW',
        metadata: { timestamp: '2025-01-01T12:00:00Z', linkSessionId, viewName: 'CREDENTIAL' },
      },
    },
    secrets: { create: [0] },
  },
)
