import { expect, test } from 'vitest'
import { AdvertisingId } from '../../src/native/AdvertisingId'
import { AppSettings } from '../../src/native/AppSettings'
import { AppState } from '../../src/native/AppState'
import { Permissions } from '../../src/native/Permissions'
import { PushMessaging } from '../../src/native/PushMessaging'
import { Tracking } from '../../src/native/Tracking'
import { startTestPhone } from '../startTestApp'

function watchStates() {
  const states: string[] = []
  AppState.onChange((state) => states.push(state))
  return states
}

test.each([
  ['ios', 'camera', 'inactive'],
  ['android', 'CAMERA', 'background'],
] as const)('on %s a prompt for %s makes the app %s, and is shown only once', async (os, name, away) => {
  await startTestPhone({ os })
  const states = watchStates()

  expect([await Permissions.request(name), await Permissions.request(name)]).toEqual(['granted', 'granted'])
  expect(states).toEqual([away, 'active'])
})

test.each([
  ['29', 'granted'],
  ['30', 'denied'],
])('at API level %s fine and background location asked together are %s', async (level, answer) => {
  const { phone } = await startTestPhone({ os: 'android' })
  phone.always('Device.apiLevel', level)

  const answers = await Permissions.requestMultiple(['ACCESS_BACKGROUND_LOCATION', 'ACCESS_FINE_LOCATION'])
  expect(Object.values(answers)).toEqual([answer, answer])
})

test('refused tracking stays refused and limits the advertising id', async () => {
  const { phone } = await startTestPhone()
  phone.next('Tracking.requestTracking', 'blocked')

  expect(await Tracking.trackingStatus()).toBe('denied')
  expect([await Tracking.requestTracking(), await Tracking.requestTracking()]).toEqual(['blocked', 'blocked'])
  expect(await AdvertisingId.read()).toMatchObject({ isAdTrackingLimited: true })
})

test('what is switched in the settings holds when the app comes back', async () => {
  const { phone } = await startTestPhone({ permissions: { locationAlways: 'granted', notifications: 'blocked' } })
  const states = watchStates()
  phone.next('AppSettings.openAppSettings', 'back', { location: false, notifications: true })

  await AppSettings.openAppSettings()

  await expect.poll(() => states).toEqual(['inactive', 'background', 'active'])
  expect(await Permissions.check('locationAlways')).toBe('blocked')
  expect(await PushMessaging.permissionStatus()).toBe(1)
})
