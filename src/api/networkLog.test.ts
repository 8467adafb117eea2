import { expect, onTestFinished, test, vi } from 'vitest'
import { startTestApp } from '../../simulator/startTestApp'
import { logout } from '../store/auth/authOperations'
import { apiClient } from './apiClient'
import { httpArchive } from './httpArchive'
import { logRequest, networkLog } from './networkLog'

const paths = () => networkLog.entries().map(({ request }) => request.url.split('/api/v1')[1])

test('the exported log shows the calls and their failures, but none of their secrets', async () => {
  const { server, state } = await startTestApp({ user: 'ann' })
  const { jwt: oldToken, refreshToken } = state().auth
  server.accounts.expireAccessTokens()
  server.next('POST /cashout/verify2FAWithFacetec', 401)
  server.next('POST /cashout/verify2FAWithFacetec', { status: 200, body: { link: 'https://pay.example/hush' } })
  server.next('POST /chatgpt/link', { status: 409, body: { code: 'alreadyLinked' } })

  await apiClient.post('/cashout/verify2FAWithFacetec', { method: 'TREMENDOUS', verificationCode: 'hush' })
  await apiClient.post('/chatgpt/link', { userInfo: { anything: 'hush' } }).catch(() => {})
  await apiClient.get('/user', { params: { token: 'hush', page: 2 } })

  const archive = httpArchive(networkLog.entries())
  for (const secret of ['hush', 'authorization', oldToken, refreshToken, state().auth.jwt]) {
    expect(archive).not.toContain(secret)
  }
  expect(JSON.parse(archive).log.entries.slice(1)).toMatchObject([
    {
      request: { method: 'POST', postData: { text: expect.stringContaining('TREMENDOUS') } },
      response: { status: 401 },
    },
    { request: { url: expect.stringContaining('/refreshAccessToken') } },
    { response: { status: 200 } },
    { response: { status: 409, content: { text: '{"code":"alreadyLinked"}' } } },
    { request: { queryString: expect.arrayContaining([{ name: 'page', value: '2' }]) } },
  ])
})

test('a call shows while it runs, and as unanswered when the line breaks', async () => {
  const { server } = await startTestApp()
  const listener = vi.fn(() => networkLog.entries()[0].duration !== undefined)
  const unsubscribe = networkLog.subscribe(listener)
  server.next('POST /user/update', 'offline')

  await apiClient.post('/user/update', {}).catch(() => {})
  unsubscribe()

  expect(listener.mock.results.map(({ value: hasEnded }) => hasEnded)).toEqual([false, true])
  expect(networkLog.entries()[0].response).toBeUndefined()
})

test('the log keeps the newest 100 calls, and none while it is paused', () => {
  onTestFinished(networkLog.clear)
  const call = (path: string) => logRequest({ method: 'GET', url: `/api/v1/${path}`, headers: {} })
  for (let number = 1; number <= 100; number++) call(String(number))
  networkLog.pause()
  call('paused')
  networkLog.resume()
  call('101')

  expect(paths()).toHaveLength(100)
  expect([...paths().slice(0, 2), paths()[99]]).toEqual(['/101', '/100', '/2'])
})

test('the next person finds nothing in the log, not even a call that was still running', async () => {
  const { server, dispatch } = await startTestApp({ user: 'ann' })
  server.hold('GET /user/attributes')
  const running = apiClient.get('/user/attributes').catch(() => {})
  await expect.poll(paths).toEqual(['/user/attributes', '/user'])

  await dispatch(logout({ isUserInitiated: true }))
  await running

  expect(paths()).toEqual([])
})
