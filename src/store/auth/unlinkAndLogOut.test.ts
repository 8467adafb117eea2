import { expect, test, vi } from 'vitest'
import { consentsOf } from '../../../server/api/consents'
import { startTestApp, storedTokens } from '../../../simulator/startTestApp'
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
