import { expect, test } from 'vitest'
import { consentsOf } from '../../server/api/consents'
import { inboxesOf } from '../../server/api/linking'
import { setGrants } from '../../simulator/device/grants'
import { heldInboxes } from '../../simulator/modules/microblink'
import { startTestApp } from '../../simulator/startTestApp'
import type { PushMessage } from '../native/PushMessaging'
import { logout } from '../store/auth/authOperations'
import type { OS } from '../utils/platform'
import { handleBackgroundMessage } from './backgroundMessage'

const DELIVERED = 'Silent Notification Delivered'
const LOCATION = { messageName: 'START_LOCATION_REWARDS', userId: '1001' }
const EMAIL = { messageName: 'START_EMAIL_LINK_JOB' }

async function start(os: OS) {
  const app = await startTestApp({ user: 'ann', os })
  consentsOf(app.server.account('ann')).precise_geo_data = true
  setGrants(app.phone, { locationAlways: 'granted', notifications: 'granted' })
  return {
    ...app,
    deliver: (data: PushMessage['data']) =>
      handleBackgroundMessage(app.store, app.persistor, { messageId: 'm1', data }),
    eventNames: () => app.phone.callsTo('Mixpanel.track').map(([name]) => name),
  }
}

test.each([
  ['no data', 'android', undefined, []],
  ['an unknown name', 'android', { messageName: 'constructor' }, []],
  ['health', 'ios', { messageName: 'SYNC_APPLE_HEALTH' }, [DELIVERED, '[Background] Sync Apple Health Kickoff']],
  ['location', 'ios', LOCATION, [DELIVERED]],
  ["the last user's location", 'android', { ...LOCATION, userId: '1002' }, [DELIVERED]],
] as const)('a message with %s starts nothing on %s', async (_, os, data, events) => {
  const { phone, deliver, eventNames } = await start(os)
  await deliver(data)

  expect(eventNames()).toEqual(events)
  expect(phone.callsTo('Inmarket.startService')).toEqual([])
})

test('location rewards start on Android only while both permissions stand', async () => {
  const { phone, deliver, eventNames } = await start('android')
  await deliver(LOCATION)
  setGrants(phone, { notifications: 'blocked' })
  await deliver(LOCATION)

  expect(phone.callsTo('Inmarket.startService')).toEqual([['1001']])
  expect(eventNames()).toEqual([
    DELIVERED,
    '[Background] Start Location Rewards',
    DELIVERED,
    '[Background] Location Rewards Disabled',
  ])
})

test('the delivery is reported without its token', async () => {
  const { phone, deliver } = await start('ios')
  await deliver({ ...LOCATION, 'CIO-Delivery-Token': 'secret-token' })

  expect(JSON.parse(String(phone.events(DELIVERED)[0].msg))).toEqual({ messageId: 'm1', data: LOCATION })
})

test('a message that meets a log-out starts nothing', async () => {
  const { phone, dispatch, deliver } = await start('android')
  await Promise.all([deliver(LOCATION), dispatch(logout({ isUserInitiated: true }))])

  expect(phone.callsTo('Inmarket.startService')).toEqual([])
})

test('each inbox on this phone that is due gets a job, whatever becomes of the others', async () => {
  const { phone, server, deliver } = await start('android')
  const inboxes = [
    { email: 'failing@example.com', createJob: true, isHere: true },
    { email: 'due@example.com', createJob: true, isHere: true },
    { email: 'done@example.com', createJob: false, isHere: true },
    { email: 'elsewhere@example.com', createJob: true, isHere: false },
  ]
  const untouched = { shouldRelink: false, isPendingSync: false, historicalPullComplete: true }
  inboxesOf(server.account('ann')).links = inboxes.map(({ email, createJob, isHere }, id) => {
    if (isHere) heldInboxes(phone).add(email)
    return { ...untouched, id, email, createJob, lookbackDays: 10 + id }
  })
  phone.next('Microblink.createEmailJob', 'failure')

  await deliver(EMAIL)

  await expect
    .poll(() => phone.events('[Background] Email Link Job Created'))
    .toMatchObject([{ emailAccount: 'due@example.com', emailLinkId: 1 }])
  expect(phone.events('[Background] Email Link Job Creation Error')).toMatchObject([{ emailLinkId: 0 }])
  expect(server.calls('POST /email/job')).toMatchObject([{ body: { email: 'due@example.com', lookbackDays: 11 } }])
})

test('no job is made when the receipt module does not start', async () => {
  const { phone, deliver } = await start('android')
  phone.next('Microblink.initialize', 'failure')
  await deliver(EMAIL)

  await expect.poll(() => phone.events('[Background] Email Link Job Microblink Initialization Error')).toHaveLength(1)
  expect(phone.callsTo('Microblink.getLinkedEmailAccounts')).toEqual([])
})
