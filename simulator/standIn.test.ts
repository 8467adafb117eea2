import { expect, test } from 'vitest'
import { Mixpanel } from '../src/native/Mixpanel'
import { startTestPhone } from './startTestApp'

test('the list of calls keeps plain data as it was at the call, without secrets at any depth', async () => {
  const { phone } = await startTestPhone()
  const sent: Record<string, unknown> = {
    accounts: [{ password: 'hunter2', shop: 'a' }],
    done() {},
    error: new Error('No'),
  }
  sent.itself = sent

  Mixpanel.track('Linked', sent)
  sent.accounts = []

  expect(phone.events('Linked')).toEqual([
    {
      accounts: [{ password: '(secret)', shop: 'a' }],
      done: '(function)',
      error: { name: 'Error', message: 'No' },
      itself: '(circle)',
    },
  ])
})
