import { expect, test, vi } from 'vitest'
import { startTestApp } from '../../../simulator/startTestApp'
import { KeyValueStore } from '../../native/KeyValueStore'
import { DAY } from '../../utils/time'
import { createPolicyAuth } from '../policyAuthorization/policyAuthorizationOperations'
import { activateLocationRewards, hasEarnedActivationBonus } from './locationOperations'
import { maySuggestLocationRewards } from './locationRules'
import { checkLocationStatus, HAS_ACTIVATED_KEY, resumeLocationTracking } from './locationStatus'

test.each([
  [[], true],
  [[0, 0, 0], true],
  [[9 * DAY, 6 * DAY, 8 * DAY, 7 * DAY], false],
  [[9 * DAY, 6 * DAY + 1, 8 * DAY, 7 * DAY], true],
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
    expect(phone.callsTo('Inmarket.startService')).toEqual(starts)
    expect(phone.events('Location Reward Error Shown')).toHaveLength(errors)
  },
)

test.each([
  ['turned off stay stopped', false, 0],
  ['still activated keep running', true, 1],
])('with the consent withdrawn and the permission on, rewards that are %s', async (_, hasActivated, starts) => {
  const permissions = { location: 'granted', locationAlways: 'granted', notifications: 'granted' } as const
  const { phone, dispatch } = await startTestApp({ user: 'ann', permissions })
  if (hasActivated) await KeyValueStore.set(HAS_ACTIVATED_KEY, 'true')
  await dispatch(createPolicyAuth({ policyName: 'precise_geo_data', authorized: false }))
  await dispatch(checkLocationStatus(() => {}))
  await dispatch(resumeLocationTracking())
  expect(phone.callsTo('Inmarket.startService')).toHaveLength(starts)
  expect(phone.callsTo('Radar.startTracking')).toHaveLength(starts)
})
