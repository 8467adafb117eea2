import { expect, test } from 'vitest'
import { Mixpanel } from '../src/native/Mixpanel'
import { Rokt } from '../src/native/Rokt'
import { startTestPhone } from './startTestApp'

test('the list of calls keeps plain data as it was at the call, without secrets at any depth', async () => {
  const { phone } = await startTestPhone()
  const sent: Record<string, unknown> = {
    accounts: [{ password: 'hunter2', shop: 'a' }],
    done() {},
    error: new Error('No'),
  }
  sent.itself = sent

  Rokt.execute('RoktReceipts', sent as never, { RoktEmbedded1: null })
  sent.accounts = []

  expect(phone.callsTo('Rokt.execute')[0][1]).toEqual({
    accounts: [{ password: '(secret)', shop: 'a' }],
    done: '(function)',
    error: { name: 'Error', message: 'No' },
    itself: '(circle)',
  })
})

test('what analytics is told is listed as it was sent, or no test could find a secret in it', async () => {
  const { phone } = await startTestPhone()
  Mixpanel.track('Linked', { password: 'hunter2' })
  expect(phone.events('Linked')).toEqual([{ password: 'hunter2' }])
})
