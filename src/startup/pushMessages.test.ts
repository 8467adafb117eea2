import { expect, test } from 'vitest'
import { startTestApp } from '../../simulator/startTestApp'
import { createAppStore } from '../store/store'
import type { OS } from '../utils/platform'
import { analyticsSetup } from './pushMessages'

const REPORT = 'POST /site/push/events'

const MESSAGE = {
  messageId: 'm1',
  notification: { title: 'Hello' },
  data: {
    'CIO-Delivery-ID': 'd1',
    'CIO-Delivery-Token': 'secret-token',
    CIO: { push: { link: 'zuvi://ios' } },
    link: 'zuvi://android',
  },
}

async function start(os: OS = 'ios') {
  const app = await startTestApp({ user: 'ann', os })
  analyticsSetup(app.persistor)
  return { ...app, opens: () => app.phone.events('Open Push Notification') }
}

test.each([
  ['ios', 'opened', [['zuvi://ios']]],
  ['android', 'opened', [['zuvi://android']]],
  ['ios', 'foregroundMessage', []],
] as const)('on %s, "%s" is reported without either token, and follows %j', async (os, event, links) => {
  const { phone, server, opens } = await start(os)
  phone.emit(`PushMessaging.${event}`, MESSAGE)

  await expect.poll(opens).toMatchObject([{ messageID: 'm1', deliveryId: 'd1', notification: { title: 'Hello' } }])
  expect(JSON.stringify(opens())).not.toContain('secret-token')
  expect(phone.callsTo('Branch.openLink')).toEqual(links)
  const [{ body, headers }] = server.calls(REPORT)
  expect(body).toEqual({
    delivery_id: 'd1',
    event: 'opened',
    device_id: 'secret-token',
    timestamp: expect.closeTo(Date.now() / 1000, -3),
  })
  expect(headers.authorization).toBeUndefined()
})

test('a message without data is counted, and nobody is told', async () => {
  const { phone, server, opens } = await start()
  phone.emit('PushMessaging.opened', { messageId: 'm1' })

  await expect.poll(opens).toHaveLength(1)
  expect(server.calls(REPORT)).toEqual([])
})

test('a report that fails is sent again', async () => {
  const { phone, server, opens } = await start()
  server.next(REPORT, 500)
  phone.emit('PushMessaging.opened', MESSAGE)

  await expect.poll(opens).toHaveLength(1)
  expect(server.calls(REPORT)).toHaveLength(2)
})

test('when the report is refused the link still opens, and nothing is counted', async () => {
  const { phone, server, opens } = await start()
  server.next(REPORT, 400)
  phone.emit('PushMessaging.opened', MESSAGE)

  await expect.poll(() => phone.callsTo('CrashLog.log')).toHaveLength(1)
  expect(phone.callsTo('Branch.openLink')).toHaveLength(1)
  expect(opens()).toEqual([])
})

test('a tap that starts the app is counted, though the stored user arrives later', async () => {
  const { phone, server, persistor } = await startTestApp({ user: 'ann' })
  await persistor.flush()
  phone.next('KeyValueStore.get', 'late')
  phone.next('PushMessaging.onOpened', 'startedByTap')
  analyticsSetup(createAppStore().persistor)
  await expect.poll(() => server.calls(REPORT)).toHaveLength(1)
  phone.emit('Phone.lateAnswers')

  await expect.poll(() => phone.events('Open Push Notification')).toHaveLength(1)
})
