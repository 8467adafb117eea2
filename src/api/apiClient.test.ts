import { expect, test } from 'vitest'
import { startTestApp } from '../../simulator/startTestApp'
import { getCurrentUser, logout } from '../store/auth/authOperations'
import { apiClient } from './apiClient'

test('calls that meet an old token share one refresh and are sent again once', async () => {
  const { server, state } = await startTestApp({ user: 'ann' })
  const oldToken = state().auth.jwt
  server.accounts.expireAccessTokens()

  await Promise.all([1, 2, 3].map(() => apiClient.get('/user')))

  expect(server.calls('POST /refreshAccessToken')).toHaveLength(1)
  expect(server.calls('GET /user')).toHaveLength(1 + 3 + 3)
  expect(state().auth.jwt).not.toBe(oldToken)
})

test('an answer that comes after a log-out brings nobody back, and its operation counts as ended', async () => {
  const { server, dispatch, state } = await startTestApp({ user: 'ann' })
  const release = server.hold('GET /user')
  const late = dispatch(getCurrentUser())
  await expect.poll(() => server.calls('GET /user')).toHaveLength(2)

  await dispatch(logout({ isUserInitiated: true }))
  release()
  await late

  expect(state().auth).toMatchObject({ isLoggedIn: false, jwt: null, isFetchingUser: false })
  expect(state().pendingRequests.pendingRequests.filter((request) => request.isPending)).toEqual([])
})

test('a POST whose answer is lost is not sent again', async () => {
  const { server } = await startTestApp()
  server.next('POST /user/verifyAndLogin', 'lost')

  await expect(apiClient.post('/user/verifyAndLogin', {})).rejects.toThrow('Network Error')
  expect(server.calls()).toHaveLength(1)
})
