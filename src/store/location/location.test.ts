import { expect, test, vi } from 'vitest'
import { consentsOf } from '../../../server/api/consents'
import { startStore, startTestApp } from '../../../simulator/startTestApp'
import { KeyValueStore } from '../../native/KeyValueStore'
import { DAY } from '../../utils/time'
import { logout } from '../auth/authOperations'
import { getPolicyAuths } from '../policyAuthorization/policyAuthorizationOperations'
import { HAS_ACTIVATED_KEY, hasActivatedLocationRewards, removeActivation, storeActivation } from './locationActivation'
import { activateLocationRewards, hasEarnedActivationBonus } from './locationOperations'
import { maySuggestLocationRewards } from './locationRules'
import { checkLocationStatus } from './locationStatus'
import { startLocationOffers, startLocationTracking } from './locationTracking'

test.each([
  [[], true],
  [[0, 0, 0], true],
  [[9 * DAY, 6 * DAY, 8 * DAY, 7 * DAY], false],
  [[9 * DAY, 6 * DAY + 1, 8 * DAY, 7 * DAY], true],
  [[9 * DAY, -30 * DAY, 8 * DAY, 7 * DAY], true],
])('after suggestions %j ms ago, another may come: %s', (ages, may) => {
  vi.setSystemTime(Date.now())
  const lastTimeSuggested = ages.map((age) => new Date(Date.now() - age).toISOString())
  expect(maySuggestLocationRewards({ hasEarnedActivationBonus: false, lastTimeSuggested })).toBe(may)
})

test('location rewards are suggested only while the server says that the bonus is still open', async () => {
  const { dispatch, state } = await startTestApp({ user: 'ann' })
  expect(maySuggestLocationRewards(state().location)).toBe(false)
  await dispatch(hasEarnedActivationBonus())
  expect(maySuggestLocationRewards(state().location)).toBe(true)
  await dispatch(activateLocationRewards())
  expect(maySuggestLocationRewards(state().location)).toBe(false)
})

test.each([
  ['granted', true, [['1001']], 0],
  ['blocked', false, [], 1],
] as const)(
  'with notifications %s, activated rewards are active: %s',
  async (notifications, isActive, starts, errors) => {
    const permissions = { location: 'granted', locationAlways: 'granted', notifications } as const
    const { phone, dispatch } = await startTestApp({ user: 'ann', permissions })
    await KeyValueStore.set(HAS_ACTIVATED_KEY, '')
    const onStatus = vi.fn()
    await dispatch(checkLocationStatus(onStatus))
    expect(onStatus).toHaveBeenCalledWith({ isActive, hasActivated: true })
    await expect.poll(() => phone.callsTo('Inmarket.startService')).toEqual(starts)
    expect(phone.events('Location Reward Error Shown')).toHaveLength(errors)
  },
)

test.each([
  { consent: true, hasActivated: false, starts: 1 },
  { consent: undefined, hasActivated: true, starts: 1 },
  { consent: undefined, hasActivated: false, starts: 0 },
  { consent: false, hasActivated: true, starts: 0 },
])(
  'with the consent $consent and activated $hasActivated, both services start $starts times',
  async ({ consent, hasActivated, starts }) => {
    const permissions = { location: 'granted', locationAlways: 'granted', notifications: 'granted' } as const
    const { phone, server, dispatch } = await startTestApp({ user: 'ann', permissions })
    if (hasActivated) await KeyValueStore.set(HAS_ACTIVATED_KEY, 'true')
    consentsOf(server.account('ann')).precise_geo_data = consent
    await Promise.all([dispatch(startLocationOffers()), dispatch(startLocationTracking())])
    expect(phone.callsTo('Inmarket.startService')).toHaveLength(starts)
    expect(phone.callsTo('Radar.startTracking')).toHaveLength(starts)
  },
)

test.each(['ios', 'android'] as const)(
  "on %s the last person's activation starts nothing for the next one, also where nothing can be removed or written",
  async (os) => {
    const permissions = { location: 'granted', locationAlways: 'granted', notifications: 'granted' } as const
    const { phone, dispatch } = await startTestApp({ user: 'ann', os, permissions })
    await storeActivation()
    expect(await hasActivatedLocationRewards()).toBe(true)
    await dispatch(logout({ isUserInitiated: true }))
    for (const call of ['KeyValueStore.remove', 'KeyValueStore.set']) phone.always(call, 'failure')

    const { signIn, ...restarted } = await startStore()
    await signIn('ben')
    const again = await startStore()
    for (const app of [restarted, again]) {
      await app.dispatch(getPolicyAuths())
      await Promise.all([app.dispatch(startLocationOffers()), app.dispatch(startLocationTracking())])
    }
    expect(phone.callsTo('Inmarket.startService')).toEqual([])
    expect(phone.callsTo('Radar.startTracking')).toEqual([])
  },
)

test('location rewards that were turned off stay off where their mark can only be overwritten', async () => {
  const { phone } = await startTestApp({ user: 'ann' })
  await storeActivation()
  phone.always('KeyValueStore.remove', 'failure')
  await removeActivation()
  expect(await hasActivatedLocationRewards()).toBe(false)
})
