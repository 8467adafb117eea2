import { expect, test } from 'vitest'
import { startTestApp, startTestPhone } from '../../../simulator/startTestApp'
import { requestLocation, requestPush } from './locationPermissions'

const FINE = 'ACCESS_FINE_LOCATION'
const COARSE = 'ACCESS_COARSE_LOCATION'
const BACKGROUND = 'ACCESS_BACKGROUND_LOCATION'

test.each([
  ['ios', '12.5', ['locationAlways']],
  ['ios', '17.2', ['locationWhenInUse']],
  ['android', '28', [FINE]],
  ['android', '29', [[BACKGROUND, FINE]]],
  ['android', '30', [[COARSE, FINE], BACKGROUND]],
  ['android', '33', [[COARSE, FINE], BACKGROUND]],
] as const)('%s %s is asked for location as %j', async (os, version, requests) => {
  const { phone } = await startTestPhone({ os })
  phone.always(os === 'ios' ? 'Device.osVersion' : 'Device.apiLevel', version)
  expect(await requestLocation('locationWhenInUse')).toBe(true)
  const asked = phone.calls.filter(({ name }) => name.startsWith('Permissions.request'))
  expect(asked.map(({ args }) => args[0])).toEqual(requests)
})

test.each([
  ['granted', { [FINE]: 'denied' }],
  ['failure', undefined],
])('without precise location Android is not asked for the background (%s)', async (outcome, exceptions) => {
  const { phone } = await startTestPhone({ os: 'android' })
  phone.next('Permissions.requestMultiple', outcome, exceptions)
  expect(await requestLocation('locationAlways')).toBe(false)
  expect(phone.callsTo('Permissions.request')).toEqual([])
})

test.each([
  ['31', 'PushMessaging.requestPermission', 1],
  ['33', 'Permissions.request', 0],
])('on API level %s a refusal of notifications comes from %s', async (apiLevel, call, tokenReads) => {
  const { phone, dispatch } = await startTestApp({
    user: 'ann',
    os: 'android',
    permissions: { notifications: 'blocked' },
  })
  phone.always('Device.apiLevel', apiLevel)
  expect(await dispatch(requestPush())).toBe(false)
  expect(phone.callsTo(call)).toHaveLength(1)
  expect(phone.callsTo('PushMessaging.getToken')).toHaveLength(tokenReads)
})
