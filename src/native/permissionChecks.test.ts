import { expect, test } from 'vitest'
import type { Grants } from '../../simulator/device/grants'
import { startTestPhone } from '../../simulator/startTestApp'
import {
  checkLocationRewardsStatus,
  getLocationRewardsPoints,
  getPlatformAPILevel,
  isCameraEnabled,
  isLocationEnabled,
} from './permissionChecks'

test.each([
  ['ios', '12.5', 'ios12'],
  ['ios', '13.0', 'ios13'],
  ['ios', '9.3', 'ios12'],
  ['android', '28', 'android9'],
  ['android', '29', 'android10'],
  ['android', '30', 'android11'],
  ['android', '31', 'android12'],
] as const)('%s %s has the level %s', async (os, version, level) => {
  const { phone } = await startTestPhone({ os })
  phone.always(os === 'ios' ? 'Device.osVersion' : 'Device.apiLevel', version)
  expect(getPlatformAPILevel()).toBe(level)
})

test.each([
  ['ios', '0', { location: 'granted' }, false],
  ['ios', '0', { locationAlways: 'limited' }, false],
  ['ios', '0', { locationAlways: 'granted' }, true],
  ['android', '28', { location: 'granted' }, true],
  ['android', '29', { location: 'granted' }, false],
  ['android', '29', { locationAlways: 'granted' }, true],
] as const)('location on %s (level %s) with %o counts as enabled: %s', async (os, apiLevel, permissions, enabled) => {
  const { phone } = await startTestPhone({ os, permissions })
  phone.always('Device.apiLevel', apiLevel)
  expect(await isLocationEnabled()).toBe(enabled)
})

test('a merely approximate location is not enough on Android', async () => {
  const { phone } = await startTestPhone({ os: 'android' })
  phone.always('Permissions.check', 'granted', { ACCESS_FINE_LOCATION: 'denied' })
  expect(await isLocationEnabled()).toBe(false)
})

test.each<[Grants, boolean]>([
  [{ locationAlways: 'granted', notifications: 'granted' }, true],
  [{ locationAlways: 'granted', notifications: 'blocked' }, false],
  [{ notifications: 'granted' }, false],
])('location rewards with %o are active: %s', async (permissions, active) => {
  await startTestPhone({ permissions })
  expect(await checkLocationRewardsStatus()).toBe(active)
})

test.each([
  ['ios', 'camera'],
  ['android', 'CAMERA'],
] as const)('on %s the camera is checked as "%s"', async (os, name) => {
  const { phone } = await startTestPhone({ os })
  phone.always('Permissions.check', 'denied', { [name]: 'granted' })
  expect(await isCameraEnabled()).toBe(true)
})

test.each([
  [new Date(2023, 3, 14, 23, 59).toISOString(), 70],
  [new Date(2023, 3, 15, 0, 0).toISOString(), 10],
  [undefined, 10],
  [null, 10],
])('who joined at %s is quoted %i points', (createdAt, points) => {
  expect(getLocationRewardsPoints({ createdAt })).toBe(points)
})
