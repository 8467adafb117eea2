import { describe, expect, test, vi } from 'vitest'
import { consentsOf } from '../../../server/api/consents'
import { startStore, startTestApp, storedTokens } from '../../../simulator/startTestApp'
import { logoutAll } from '../linkedAccount/rover/roverSession'
import { recordConsents } from '../policyAuthorization/policyAuthorizationOperations'
import { unlinkAndLogOut } from './unlinkAndLogOut'

test('a log-out waits five seconds for a silent Rover, not at all for Microblink, and keeps its order', async () => {
  const { dispatch, state, phone } = await startTestApp({ user: 'ann' })
  phone.always('Rover.connections', 'silence')
  phone.always('Microblink.unlinkRetailer', 'silence')
  vi.useFakeTimers()

  const leaving = dispatch(unlinkAndLogOut(() => dispatch(logoutAll())))
  await vi.advanceTimersByTimeAsync(4999)
  expect(state().auth.isLoggedIn).toBe(true)
  await vi.advanceTimersByTimeAsync(1)
  await leaving

  expect(state().auth.isLoggedIn).toBe(false)
  expect(await storedTokens()).toEqual([])
  const calls = phone.calls.map(({ name }) => name)
  const order = ['Microblink.unlinkRetailer', 'Radar.stopTracking', 'SecureStorage.remove'].map((name) =>
    calls.lastIndexOf(name),
  )
  expect(order).toEqual([...order].sort((a, b) => a - b))
  expect(order).not.toContain(-1)
})

test('a consent that the server still thinks granted is withdrawn before the log-out', async () => {
  const { server, dispatch, state } = await startTestApp({ user: 'ann' })
  const serverReturns = server.always('POST /policyAuthorization', 503)
  await dispatch(recordConsents([{ policyName: 'personalized_ads', authorized: false }]))
  serverReturns()
  expect(consentsOf(server.account('ann')).personalized_ads).toBe(true)

  await dispatch(unlinkAndLogOut(() => dispatch(logoutAll())))

  expect(consentsOf(server.account('ann')).personalized_ads).toBe(false)
  expect(state().auth.isLoggedIn).toBe(false)
})

const logOut = ({ dispatch }: Pick<Awaited<ReturnType<typeof startTestApp>>, 'dispatch'>) =>
  dispatch(unlinkAndLogOut(() => dispatch(logoutAll())))

describe.each(['ios', 'android'] as const)('on %s without free storage', (os) => {
  test('tokens that cannot be removed are overwritten', async () => {
    const app = await startTestApp({ user: 'ann', os })
    for (const call of ['SecureStorage.remove', 'KeyValueStore.remove', 'KeyValueStore.set'])
      app.phone.always(call, 'failure')
    await logOut(app)
    expect(app.phone.callsTo('Alert.alert')).toEqual([])
    expect((await startStore()).state().auth).toMatchObject({ isLoggedIn: false, jwt: null, refreshToken: null })
  })

  test('the person is told that the log-out did not last, and can finish it once there is space', async () => {
    const app = await startTestApp({ user: 'ann', os })
    const calls = ['SecureStorage.remove', 'SecureStorage.set', 'KeyValueStore.remove', 'KeyValueStore.set']
    for (const call of calls) app.phone.always(call, 'failure')
    app.phone.next('Alert.alert', 'Try Again')
    app.phone.listen<{ name: string }>('Phone.call', ({ name }) => {
      if (name === 'Alert.alert') for (const call of calls) app.phone.unplan(call)
    })
    await logOut(app)
    expect(app.phone.callsTo('Alert.alert')).toHaveLength(1)
    expect((await startStore()).state().auth).toMatchObject({ isLoggedIn: false, jwt: null, refreshToken: null })
  })
})
