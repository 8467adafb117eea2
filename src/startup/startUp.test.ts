import { expect, test, vi } from 'vitest'
import { startStore, startTestApp, startTestPhone } from '../../simulator/startTestApp'
import { runAtLoad, runOnceRestored, runOnMount } from './startUp'

const AT_LOAD = [
  'AppsFlyer.initialise',
  'Sentry.init',
  'Rover.scheduleBackgroundCollections',
  'PushMessaging.onBackgroundMessage',
  'Radar.onLocation',
]

test('the partners are set up in their order, though each of them fails', async () => {
  const { phone, store, persistor } = await startTestApp()
  for (const call of AT_LOAD) phone.always(call, 'failure')

  runAtLoad(store, persistor)

  expect(phone.calls.map(({ name }) => name).filter((name) => AT_LOAD.includes(name))).toEqual(AT_LOAD)
  expect(phone.callsTo('Sentry.init')).toMatchObject([[{ release: 'zuvi@5.12.0' }]])
})

test('the splash screen goes after one second', async () => {
  const { phone } = await startTestApp()
  vi.useFakeTimers()
  runOnMount()

  vi.advanceTimersByTime(999)
  expect(phone.callsTo('SplashScreen.hideSplash')).toHaveLength(0)
  vi.advanceTimersByTime(1)
  expect(phone.callsTo('SplashScreen.hideSplash')).toHaveLength(1)
})

test('a tapped notification opens its link once, however often the root mounts', async () => {
  const { phone, store, persistor } = await startTestApp()
  runAtLoad(store, persistor)
  runOnMount()()
  runOnMount()()
  phone.emit('PushMessaging.opened', { data: { link: 'zuvi://open', CIO: { push: { link: 'zuvi://open' } } } })

  expect(phone.callsTo('Branch.openLink')).toHaveLength(1)
})

test('a start without a user fetches the controls and keeps an invitation', async () => {
  const { phone, store, state, persistor } = await startTestApp()
  runAtLoad(store, persistor)
  phone.emit('Branch.link', { params: { referringUserId: 1001 } })
  await runOnceRestored(store, Promise.resolve())

  await expect.poll(() => state().zuvi.controls.minAppVersion).toBe('5.10')
  await expect.poll(() => state().auth.isFetchingUser).toBe(false)
  expect(state().referral.referringUserId).toBe(1001)
})

test('the first screen waits for the owner of a stored token, but no longer than the splash screen stays', async () => {
  const { server } = await startTestPhone({ user: 'ann' })
  const { store, state } = await startStore()
  const release = server.hold('GET /user')
  const onReady = vi.fn()
  vi.useFakeTimers({ toFake: ['setTimeout'] })
  void runOnceRestored(store, new Promise(() => {})).then(onReady)

  await vi.advanceTimersByTimeAsync(999)
  expect(onReady).not.toHaveBeenCalled()
  await vi.advanceTimersByTimeAsync(1)
  expect(onReady).toHaveBeenCalled()

  vi.useRealTimers()
  release()
  await expect.poll(() => state().auth.isLoggedIn).toBe(true)
})

test('without a token, the first screen does not wait for the server to be asked', async () => {
  const { store, state } = await startTestApp()
  await runOnceRestored(store, new Promise(() => {}))

  expect(state().auth.isFetchingUser).toBe(false)
})
