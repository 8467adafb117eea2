import { expect, test, vi } from 'vitest'
import type { Phone } from '../../simulator/Phone'
import { startTestApp } from '../../simulator/startTestApp'
import type { InstallConversion } from '../native/AppsFlyer'
import { KeyValueStore } from '../native/KeyValueStore'
import { getCurrentUser, logout } from '../store/auth/authOperations'
import { parseJson } from '../utils/records'
import { analytics, connectAnalytics } from './analytics'
import { getDeviceInfoData } from './deviceInfo'
import { installConversionHandler } from './installConversion'
import { logAppsFlyerEvent, logFirebaseEvent } from './partnerEvents'
import { sendPlaidAnalytics } from './plaidEvents'
import { checkProxy, checkVPN } from './securityCheck'

/** The calls that reach the partners while the work runs, each as its name and then its arguments. */
function callsOf(phone: Phone, work: () => void) {
  const before = phone.calls.length
  work()
  return phone.calls.slice(before).map(({ name, args }) => [name, ...args])
}

test('an event reaches all three sinks with the user, the cohorts and the state of the app', async () => {
  const { phone, state } = await startTestApp({ user: 'ann' })
  connectAnalytics(() => ({
    user: state().auth.currentUser,
    variants: { OLD: 'a', EARNINGS_PAGE: 'stale' },
    experimentsV2: { EARNINGS_PAGE: { name: 'new_page' } },
  }))
  phone.toBackground()

  expect(callsOf(phone, () => analytics.trackWithProperties('Claim', { amount: 5, appState: 'mine' }))).toEqual([
    ['Mixpanel.registerSuperProperties', { OLD: 'a', EARNINGS_PAGE: 'new_page' }],
    ['Mixpanel.track', 'Claim', { amount: 5, appState: 'background' }],
    ['Segment.track', 'main', 'Claim', { userId: 1001, amount: 5, appState: 'background' }],
    [
      'Segment.track',
      'masterEvents',
      'appEvent',
      {
        userId: 1001,
        appUserId: 1001,
        appEventName: 'Claim',
        appEventProperties: '{"amount":5,"appState":"mine"}',
        experiments: '{"EARNINGS_PAGE":"new_page"}',
        appState: 'background',
      },
    ],
  ])
})

test('the master pipeline is spared the excluded events, and properties that were not given', async () => {
  const { phone } = await startTestApp({ user: 'ann' })
  analytics.track('App Closed')
  analytics.track('App Opened')
  analytics.trackWithProperties('App Opened', {})

  const copies = phone.callsTo('Segment.track').filter(([pipeline]) => pipeline === 'masterEvents')
  expect(phone.events('App Closed')).toHaveLength(1)
  expect(copies.map(([, , record]) => record)).toEqual([
    expect.not.objectContaining({ appEventProperties: expect.anything() }),
    expect.objectContaining({ appEventProperties: '{}' }),
  ])
})

test('before sign-in nobody is tracked or identified', async () => {
  const { phone, state } = await startTestApp()

  const calls = callsOf(phone, () => {
    analytics.track('App Opened')
    analytics.identifyWithoutUserId()
    analytics.identify(state().auth.currentUser)
  })

  expect(calls).toEqual([
    ['Mixpanel.registerSuperProperties', {}],
    ['Branch.setIdentity', undefined],
  ])
})

test.each(['ios', 'android'] as const)('on %s a user is identified to every partner', async (os) => {
  const { phone, state } = await startTestApp({ user: 'ann', os })
  const profile = { $email: 'ann@example.com', $phone: '+12133734253' }

  expect(callsOf(phone, () => analytics.identify(state().auth.currentUser, { phone: 'typed' }))).toEqual([
    ['Branch.setIdentity', '1001'],
    ['Mixpanel.identify', '1001'],
    ['Mixpanel.setProfile', { ...profile, phone: 'typed' }],
    ['Segment.identify', 'main', '1001', expect.objectContaining({ phone: 'typed', points: 4200, platform: os })],
    ['Segment.identify', 'masterEvents', '1001', {}],
  ])
  expect('idfv' in Object(phone.callsTo('Segment.identify')[0][2])).toBe(os === 'ios')
  expect(callsOf(phone, () => analytics.identifyWithoutUserId({ extra: 1 }))).toContainEqual([
    'Mixpanel.setProfile',
    profile,
  ])
})

test('a reset forgets the user everywhere, and the next event names them again', async () => {
  const { phone } = await startTestApp({ user: 'ann' })
  phone.next('Mixpanel.flush', 'failure')

  expect(callsOf(phone, analytics.reset).map(([name]) => name)).toEqual([
    'Mixpanel.flush',
    'CrashLog.log',
    'Mixpanel.clearSuperProperties',
    'Mixpanel.reset',
    'Branch.logout',
    'CustomerIO.clearIdentity',
    'Radar.stopTracking',
    'Inmarket.stopService',
    'Segment.reset',
    'Segment.reset',
  ])
  expect(callsOf(phone, () => analytics.track('Back'))).toContainEqual(['Segment.identify', 'main', '1001', {}])
})

test('after a session that ran out, the next person is not tracked as the last', async () => {
  const { phone, state, dispatch } = await startTestApp({ user: 'ann' })
  await dispatch(logout({ isUserInitiated: false }))
  connectAnalytics(() => ({ ...state().experiment, user: { ...state().auth.currentUser, id: 2002 } }))

  const calls = callsOf(phone, () => analytics.track('View Welcome'))

  const order = calls.map(([name]) => name)
  expect(order.slice(0, order.indexOf('Mixpanel.track'))).toContain('Mixpanel.reset')
  expect(calls).toContainEqual(['Segment.identify', 'main', '2002', {}])
})

test('failing sinks stop neither each other nor the caller', async () => {
  const { phone, dispatch } = await startTestApp({ user: 'ann' })
  for (const call of ['Branch.setIdentity', 'Mixpanel.identify', 'Mixpanel.track', 'CrashLog.log']) {
    phone.always(call, 'failure')
  }
  phone.next('Segment.track', 'failure')

  analytics.track('Claim')
  await dispatch(getCurrentUser()).unwrap()

  expect(phone.callsTo('Segment.track').map(([pipeline]) => pipeline)).toEqual(['main', 'masterEvents'])
  expect(phone.callsTo('CrashLog.log')).toContainEqual(['Segment.track failed| trackAnalytics'])
})

test.each([
  ['FirebaseAnalytics.logEvent', logFirebaseEvent],
  ['AppsFlyer.logEvent', logAppsFlyerEvent],
])('%s holds nobody up, whether it fails or stays silent', async (call, log) => {
  const { phone } = await startTestApp()
  phone.next(call, 'failure')
  await log('SignUp')
  expect(phone.callsTo('CrashLog.log')).toEqual([[`${call} failed| ${log.name}`]])

  vi.useFakeTimers()
  phone.next(call, 'silence')
  const settled = vi.fn()
  log('SignUp').then(settled)
  await vi.advanceTimersByTimeAsync(2999)
  expect(settled).not.toHaveBeenCalled()
  await vi.advanceTimersByTimeAsync(1)
  expect(settled).toHaveBeenCalled()
})

test('the device facts come whole, or not at all', async () => {
  const { phone } = await startTestApp()
  expect(Object.values(await getDeviceInfoData()).filter((fact) => fact !== undefined)).toHaveLength(26)

  phone.next('Device.network', 'failure')
  expect(await getDeviceInfoData()).toEqual({
    deviceInfo: 'Error getting device info',
    deviceInfoError: { message: 'Device.network failed' },
  })
})

test.each([
  ['detectVPN', checkVPN, 'vpn', 'VPN Connected', 'VPN Check Error'],
  ['detectProxy', checkProxy, 'proxy', 'Proxy Connection', 'Proxy Connection Error'],
])('%s reports what it finds, and that it could not look', async (call, check, outcome, found, failed) => {
  const { phone } = await startTestApp({ user: 'ann' })
  phone.next(`SecurityCheck.${call}`, outcome)
  phone.next(`SecurityCheck.${call}`, 'failure')

  expect([await check(), await check(), await check()]).toEqual([true, undefined, false])
  expect(phone.events(`[SecurityCheck] ${found}`)).toHaveLength(1)
  expect(phone.events(`[SecurityCheck] ${failed}`)).toMatchObject([{ error: { message: expect.any(String) } }])
})

test.each<[InstallConversion['data'], string | undefined]>([
  [{ is_first_launch: true, af_status: 'Organic' }, 'Organic'],
  [{ is_first_launch: 'true', af_status: 'Non-organic', media_source: 'ads' }, 'ads'],
  [{ is_first_launch: 'false', af_status: 'Organic' }, undefined],
  [{ is_first_launch: '{', af_status: 'Organic' }, undefined],
  [{ is_first_launch: true, af_status: 'Error', media_source: 'ads' }, undefined],
])('the conversion %j is kept with the source %s, and joins the profile', async (data, source) => {
  const { phone, state } = await startTestApp({ user: 'ann' })

  await installConversionHandler({ data }, state().auth.currentUser)

  expect(parseJson(await KeyValueStore.get('appsFlyerData'))).toEqual(
    source ? { ...data, media_source: source } : undefined,
  )
  expect(phone.callsTo('Mixpanel.setProfile').at(-1)).toMatchObject([data])
})

test('a conversion that comes after the log-out identifies nobody', async () => {
  const { phone, state, dispatch } = await startTestApp({ user: 'ann' })
  const ann = state().auth.currentUser
  await dispatch(logout({ isUserInitiated: true }))

  expect(callsOf(phone, () => installConversionHandler({ data: {} }, ann))).toEqual([])
})

test.each([
  ['TRANSITION_VIEW', { viewName: 'CONSENT' }, '[Plaid] TRANSITION_VIEW CONSENT', { viewName: 'CONSENT' }],
  ['EXIT', { exitStatus: 'gave_up', errorCode: '' }, '[Plaid] EXIT gave_up', { errorCode: '' }],
  ['EXIT', { exitStatus: 'gave_up', errorCode: 'LOCKED' }, '[Plaid] EXIT gave_up LOCKED', { errorCode: 'LOCKED' }],
  ['ERROR', { errorCode: 'DOWN', errorType: 'BANK' }, '[Plaid] ERROR DOWN', { errorCode: 'DOWN', errorType: 'BANK' }],
  ['SEARCH_INSTITUTION', { institutionSearchQuery: 'fir' }, '[Plaid] SEARCH_INSTITUTION', { searchQuery: 'fir' }],
  ['HANDOFF', { viewName: 'CONNECTED', errorCode: 'NONE' }, '[Plaid] HANDOFF', {}],
])('the card-linking event %s with %j is sent as "%s"', async (eventName, metadata, name, properties) => {
  const { phone } = await startTestApp({ user: 'ann' })
  const common = { timestamp: 'now', linkSessionId: 'link-1', institutionName: 'First Bank' }

  sendPlaidAnalytics({ eventName, metadata: { ...common, ...metadata } })

  expect(phone.events(name)).toEqual([{ ...common, ...properties, appState: 'active' }])
})
