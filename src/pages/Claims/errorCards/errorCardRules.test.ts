import { expect, test } from 'vitest'
import { describeConnectionErrors, type ConnectionError } from '../../Connections/shared/connectionErrors'
import { consolidatedTitle, fanOf } from './errorCardRules'

const shop = (retailerId: string): ConnectionError => ({ id: retailerId, type: 'retailer', retailerId })
const kind = (type: 'health' | 'chatgpt' | 'location'): ConnectionError => ({ id: type, type })
const card = (institutionLogo: string): ConnectionError => ({
  id: 'card',
  type: 'plaid',
  plaidLink: { id: 1, institutionName: 'Harbor', institutionLogo, isExpired: true },
})

test.each([
  ['Door Dash', 'door_dash 0°', [shop('door_dash')]],
  ['3 retailer issues', 'amazon 0°', [shop('amazon'), shop('target'), shop('kroger')]],
  ['Health Data', 'health 0°', [kind('health')]],
  ['Connections', 'amazon 0°', [shop('amazon'), card(' ')]],
  ['Connections', 'amazon -6°, card 6°', [shop('amazon'), card('AAAA')]],
  [
    'Connections',
    'amazon -12°, location 0°, health 12°',
    [shop('amazon'), card(''), kind('health'), kind('chatgpt'), kind('location')],
  ],
])('"%s" fans out %s', (title, fan, errors) => {
  const { errorTypes } = describeConnectionErrors(errors).errorSummary
  const leaves = fanOf(errors, errorTypes).map(({ error, degrees }) => `${error.id} ${degrees}°`)
  expect([consolidatedTitle(errors, errorTypes), leaves.join(', ')]).toEqual([title, fan])
})
