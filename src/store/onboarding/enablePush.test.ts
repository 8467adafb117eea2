import { expect, test } from 'vitest'
import { PUSH_TOKEN } from '../../../simulator/device/pushMessaging'
import { startTestApp } from '../../../simulator/startTestApp'
import { KeyValueStore } from '../../native/KeyValueStore'
import { enablePush } from './enablePush'

const UPLOAD = 'POST /notification/storeFCMToken'

test('a permission just granted sends the token to the server, and to no event', async () => {
  const { dispatch, server, phone } = await startTestApp({ user: 'cleo' })
  phone.next('PushMessaging.requestPermission', 'allowed')
  await dispatch(enablePush())

  await expect.poll(() => server.calls(UPLOAD)).toMatchObject([{ body: { fcmToken: PUSH_TOKEN } }])
  expect(await KeyValueStore.get('fcmToken')).toBe(PUSH_TOKEN)
  expect(phone.events('OnboardingPushNotification Failed checkPermissions')).toMatchObject([{ enabled: -1 }])
  expect(phone.events('Push Notification Permission Granted')).toMatchObject([{ permission: 1 }])
  expect(JSON.stringify(phone.callsTo('Mixpanel.track'))).not.toContain(PUSH_TOKEN)
})

test('who has allowed it before is not asked, and the stored token serves', async () => {
  const { dispatch, server, phone } = await startTestApp({ user: 'cleo' })
  await KeyValueStore.set('fcmToken', 'kept')
  phone.next('PushMessaging.permissionStatus', 'allowed')
  await dispatch(enablePush())

  await expect.poll(() => server.calls(UPLOAD)).toMatchObject([{ body: { fcmToken: 'kept' } }])
  expect(phone.callsTo('PushMessaging.requestPermission')).toEqual([])
  expect(phone.callsTo('PushMessaging.getToken')).toEqual([])
})

test.each([
  ['requestPermission', 'refused', 'OnboardingPushNotification Failed checkPermissions'],
  ['requestPermission', 'failure', 'Push Notification Permission Denied'],
  ['permissionStatus', 'failure', 'OnboardingPushNotification storeToken Error'],
  ['getToken', 'failure', 'OnboardingPushNotification getTokenError'],
  ['getToken', 'noToken', 'OnboardingPushNotification getToken'],
])('%s ending in "%s" uploads nothing, and the step goes on', async (call, outcome, event) => {
  const { dispatch, phone } = await startTestApp({ user: 'cleo' })
  phone.always('PushMessaging.requestPermission', 'allowed')
  phone.next(`PushMessaging.${call}`, outcome)
  await dispatch(enablePush())

  expect(phone.events(event)).toHaveLength(1)
  // An upload begins by reading this id.
  expect(phone.callsTo('AdvertisingId.read')).toEqual([])
})
