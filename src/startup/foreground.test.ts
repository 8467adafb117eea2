import { expect, onTestFinished, test, vi } from 'vitest'
import { controlsOf } from '../../server/api/app'
import { consentsOf } from '../../server/api/consents'
import { PUSH_TOKEN } from '../../simulator/device/pushMessaging'
import { startTestApp } from '../../simulator/startTestApp'
import { FirebaseAnalytics } from '../native/FirebaseAnalytics'
import { register } from '../native/nativeModule'
import { logout } from '../store/auth/authOperations'
import { getAppControls } from '../store/zuvi/zuviOperations'
import { pause } from '../utils/time'
import { watchAppState } from './foreground'

async function start(options?: Parameters<typeof startTestApp>[0]) {
  const app = await startTestApp(options)
  const { phone, server, store } = app
  watchAppState(store)
  // A log-out does not abort the app controls request: left running, it would retry against the next test's server.
  onTestFinished(async () => {
    await vi.waitUntil(() => !app.state().pendingRequests.pendingRequests.some(({ isPending }) => isPending), 10_000)
  })
  phone.always('PushMessaging.permissionStatus', 'allowed')

  /** The stand-ins respond immediately, so one turn of the event loop runs the steps as far as they can go. */
  async function leaveAndReturn() {
    phone.toBackground()
    phone.toForeground()
    await pause(0)
  }
  const tokensSent = () =>
    server.calls('POST /notification/storeFCMToken').map(({ body }) => [body.fcmToken, body.userId])
  return { ...app, leaveAndReturn, tokensSent }
}

test('a return tells the partners and the server who is back, and what they allow', async () => {
  const { phone, server, leaveAndReturn, tokensSent } = await start({ user: 'ann' })
  consentsOf(server.account('ann')).precise_geo_data = true
  await leaveAndReturn()

  expect(phone.events('App Closed')).toHaveLength(1)
  expect(phone.events('App Opened')).toMatchObject([{ deviceCarrier: 'Simulated Mobile' }])
  expect(phone.callsTo('CrashLog.setUserId')).toEqual([['1001']])
  await expect.poll(() => phone.callsTo('Radar.startTracking')).toEqual([['responsive']])
  expect(phone.callsTo('Radar.setUserId')).toEqual([['1001']])
  await expect.poll(tokensSent).toEqual([[PUSH_TOKEN, 1001]])
  await expect.poll(() => server.calls('POST /notification/storeADID')).toHaveLength(1)
  await expect.poll(() => server.calls('GET /app/controls')).toHaveLength(1)
  await expect
    .poll(() => server.calls('POST /user/update')[0]?.body)
    .toEqual({
      hasEnabledLocationServices: false,
      hasEnabledNotifications: false,
      hasEnabledLocationProductScanning: false,
    })
})

test('what the user has refused is not started', async () => {
  const { phone, leaveAndReturn } = await start({ user: 'ann', os: 'android' })
  phone.always('PushMessaging.permissionStatus', 'refused')
  phone.always('Radar.permissionStatus', 'DENIED')
  await leaveAndReturn()

  expect(phone.events('Push Notification not enabled')).toHaveLength(1)
  expect(phone.callsTo('PushMessaging.getToken')).toEqual([])
  expect(phone.callsTo('Radar.initialise')).toEqual([])
})

test('for a visitor a start and a return only clear the badge', async () => {
  const { phone, leaveAndReturn } = await start()
  expect(phone.callsTo('AppBadge.setBadge')).toEqual([[0]])
  await leaveAndReturn()

  expect(phone.callsTo('AppBadge.setBadge')).toEqual([[0], [0]])
  expect(phone.callsTo('CrashLog.setUserId')).toEqual([])
})

test('the badge stays while the phone has started the app unseen', async () => {
  const { phone, store } = await startTestApp()
  phone.toBackground()
  watchAppState(store)
  expect(phone.callsTo('AppBadge.setBadge')).toEqual([])

  phone.toForeground()
  await expect.poll(() => phone.callsTo('AppBadge.setBadge')).toEqual([[0]])
})

test('a step that fails ends that return, and the next starts over', async () => {
  const { phone, leaveAndReturn } = await start({ user: 'ann' })
  phone.next('FirebaseAnalytics.appInstanceId', 'failure')

  await leaveAndReturn()
  expect(phone.callsTo('PushMessaging.getToken')).toEqual([])
  await leaveAndReturn()
  expect(phone.callsTo('PushMessaging.getToken')).toHaveLength(1)
})

test.each([{ appMaintenanceEnabled: true }, { minAppVersion: '99' }])(
  'behind the gate of %j a return asks for the controls, though a partner is silent',
  async (gate) => {
    const { phone, server, dispatch, leaveAndReturn } = await start()
    Object.assign(controlsOf(server.accounts), gate)
    await dispatch(getAppControls())
    phone.always('Battery.batteryLevel', 'silence')

    await leaveAndReturn()
    await expect.poll(() => server.calls('GET /app/controls')).toHaveLength(2)
  },
)

test('a partner that answers after its user has left brings nothing of that user to the next', async () => {
  const { phone, dispatch, signIn, leaveAndReturn } = await start({ user: 'ann' })
  let answer = (_id: string) => {}
  const slow = { logEvent: async () => {}, measureConversion: async () => {} }
  register(FirebaseAnalytics, { ...slow, appInstanceId: () => new Promise((resolve) => (answer = resolve)) })
  await leaveAndReturn()
  await dispatch(logout({ isUserInitiated: true }))
  await signIn('ben')

  answer('instance')
  await pause(0)
  expect(phone.callsTo('Mixpanel.identify').at(-1)).toEqual(['1002'])
  expect(phone.callsTo('Radar.setUserId')).toEqual([])
})

test('a new push token is sent once, for whoever is signed in by then', async () => {
  const { phone, dispatch, signIn, leaveAndReturn, tokensSent } = await start({ user: 'ann' })
  phone.always('PushMessaging.permissionStatus', 'refused')
  await leaveAndReturn()
  await leaveAndReturn()
  expect(phone.callsTo('PushMessaging.onTokenRefresh')).toHaveLength(1)

  await dispatch(logout({ isUserInitiated: true }))
  phone.emit('PushMessaging.tokenRefresh', 'for-nobody')
  await signIn('ben')
  phone.emit('PushMessaging.tokenRefresh', 'for-ben')
  await expect.poll(tokensSent).toEqual([['for-ben', 1002]])
})
