import { describe, expect, test, vi } from 'vitest'
import type { Fault } from '../../server/faults'
import { startStore, startTestApp, startTestPhone, storedTokens } from '../../simulator/startTestApp'
import { Device } from '../native/Device'
import { register } from '../native/nativeModule'
import { getCurrentUser, logout } from '../store/auth/authOperations'
import { endUserSession } from '../utils/sameUser'
import { SECOND } from '../utils/time'
import { apiClient, readAhead } from './apiClient'
import { isFinalRefusal, wasRefused } from './ApiError'
import { config } from './config'
import { readToken, removeTokens } from './tokens'

const REFRESH = 'POST /refreshAccessToken'
const SIGNED_OUT = 'You have been signed out. Please sign in again.'
const GATEWAY_PAGE = { status: 403, body: '<html><title>403 Forbidden</title></html>' }
const GATEWAY_TEXT = { status: 404, body: 'default backend - 404' }

/** Fake timers that keep running and can be advanced. */
const takeOverClock = () => vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'], shouldAdvanceTime: true })

/** Returns a function that reports the call's outcome so far. */
function watch(call: Promise<unknown>) {
  let outcome = 'running'
  call.then(
    () => (outcome = 'answered'),
    (failure: Error) => (outcome = failure.message),
  )
  return () => outcome
}

async function startWithOldToken() {
  const app = await startTestApp({ user: 'ann' })
  app.server.accounts.expireAccessTokens()
  return app
}

test('who asks for the same at the same moment shares a request; who asks later gets a fresh answer', async () => {
  const { server } = await startTestApp({ user: 'ann' })
  const read = () => apiClient.get('/cashout')

  const together = [read(), read()]
  await Promise.resolve()
  await Promise.all([...together, read()])

  expect(server.calls('GET /cashout')).toHaveLength(2)
})

test('of a read that hangs at most two requests stay open, and all end with the newest', async () => {
  const { server } = await startTestApp({ user: 'ann' })
  const sent = vi.spyOn(globalThis, 'fetch')
  const areOpen = () => sent.mock.calls.map(([, options]) => !options?.signal?.aborted)
  const endSilence = server.always('GET /cashout', 'silent')
  const reads: (() => string)[] = []
  async function visit() {
    reads.push(watch(apiClient.get('/cashout')))
    await expect.poll(() => server.calls('GET /cashout')).toHaveLength(reads.length)
  }
  for (let visits = 0; visits < 4; visits++) await visit()
  expect(areOpen()).toEqual([true, false, false, true])

  endSilence()
  await visit()
  await expect.poll(() => reads.map((outcome) => outcome())).toEqual(Array(5).fill('answered'))
})

test('a read that was sent ahead answers the next call for it, unless something was changed meanwhile', async () => {
  const { server } = await startTestApp({ user: 'ann' })
  const read = () => apiClient.get('/cashout')

  readAhead('/cashout')
  await read()
  expect(server.calls('GET /cashout')).toHaveLength(1)
  await read()
  expect(server.calls('GET /cashout')).toHaveLength(2)

  readAhead('/cashout')
  await apiClient.post('/user/update', {})
  await read()
  expect(server.calls('GET /cashout')).toHaveLength(4)
})

test('a request of somebody who has just left is shared with nobody', async () => {
  await startTestApp({ user: 'ann' })

  const theirs = apiClient.get('/cashout')
  endUserSession()
  const next = apiClient.get('/cashout')

  await expect(theirs).rejects.toThrow('The user has left')
  await expect(next).resolves.toMatchObject({ status: 200 })
})

describe('an old token', () => {
  test('calls that meet it share one refresh and are sent again once', async () => {
    const { server, state } = await startWithOldToken()
    const oldToken = state().auth.jwt

    await Promise.all([1, 2, 3].map((page) => apiClient.get('/user', { params: { page } })))

    expect(server.calls(REFRESH)).toHaveLength(1)
    expect(server.calls('GET /user')).toHaveLength(1 + 3 + 3)
    expect(state().auth.jwt).not.toBe(oldToken)
    expect(await readToken('jwt')).toBe(state().auth.jwt)
  })

  test('a call that starts during the refresh waits, and goes out once with the new token', async () => {
    const { server, state } = await startWithOldToken()
    const release = server.hold(REFRESH)
    const first = apiClient.get('/user')
    await expect.poll(() => server.calls(REFRESH)).toHaveLength(1)

    const held = apiClient.post('/user/update', { firstName: 'Anna' })
    release()
    await Promise.all([first, held])

    expect(server.calls('POST /user/update')).toMatchObject([{ headers: { authorization: state().auth.jwt } }])
  })

  test('a call that is refused again after the refresh fails, and costs no session', async () => {
    const { server, state } = await startTestApp({ user: 'ann' })
    server.always('GET /user', 403)

    await expect(apiClient.get('/user')).rejects.toMatchObject({ response: { status: 403 } })
    expect(server.calls(REFRESH)).toHaveLength(1)
    expect(state().auth.isLoggedIn).toBe(true)
  })

  test.each<Fault>([401, 403, 400, 404])(
    'a refresh that the server refuses with %s signs out, and says so',
    async (fault) => {
      const { server, phone, state } = await startWithOldToken()
      server.always(REFRESH, fault)

      await Promise.allSettled([apiClient.get('/user'), apiClient.get('/cashout')])

      await expect.poll(() => state().modal.modalProps).toEqual({ errorMessage: SIGNED_OUT })
      expect(state().auth.isLoggedIn).toBe(false)
      expect(await storedTokens()).toEqual([])
      expect(server.calls(REFRESH)).toHaveLength(1)
      expect(phone.events('Logout')).toEqual([])
    },
  )

  test('in the background a refused refresh fails the calls that waited, and the session ends only in front', async () => {
    const { server, phone, state } = await startWithOldToken()
    server.accounts.revokeRefreshTokens()
    phone.toBackground()
    const release = server.hold(REFRESH)
    const first = watch(apiClient.get('/user'))
    await expect.poll(() => server.calls(REFRESH)).toHaveLength(1)
    const held = apiClient.get('/policyAuthorization')
    release()

    await expect(held).rejects.toThrow('Request call failed')
    await expect.poll(first).toBe('Request failed with status code 401')
    expect(server.calls('GET /policyAuthorization')).toEqual([])
    expect(state().auth.isLoggedIn).toBe(true)

    phone.toForeground()
    await expect(apiClient.get('/user')).rejects.toThrow()
    await expect.poll(() => state().modal.modalProps).toEqual({ errorMessage: SIGNED_OUT })
  })

  test('a refresh that is refused in the background is no final answer to the call', async () => {
    const { server, phone } = await startWithOldToken()
    server.always(REFRESH, 400)
    phone.toBackground()

    const outcome = await apiClient.get('/user').catch((failure: unknown) => failure)

    expect([wasRefused(outcome), isFinalRefusal(outcome)]).toEqual([true, false])
  })

  test.each<[Fault, number]>([
    [503, 4],
    ['offline', 4],
    ['html', 1],
    ['empty', 1],
    [408, 1],
    [425, 1],
    [429, 1],
    [GATEWAY_PAGE, 1],
    [GATEWAY_TEXT, 1],
  ])('a refresh that meets %j costs no session, and the next call refreshes again', async (fault, tries) => {
    const { server, state } = await startWithOldToken()
    const mend = server.always(REFRESH, fault)

    await expect(apiClient.get('/user')).rejects.toThrow()
    expect(server.calls(REFRESH)).toHaveLength(tries)
    expect(state().auth.isLoggedIn).toBe(true)

    mend()
    await expect(apiClient.get('/user')).resolves.toMatchObject({ status: 200 })
  })

  test('on a phone without free storage the calls go on with the new token', async () => {
    const { server, phone } = await startWithOldToken()
    phone.always('SecureStorage.set', 'failure')

    await apiClient.get('/user')
    await apiClient.get('/user')
    expect(server.calls(REFRESH)).toHaveLength(1)
  })

  test('a silent refresh ends after 30 seconds and costs no session', async () => {
    const { server, state } = await startWithOldToken()
    server.next(REFRESH, 'silent')
    takeOverClock()
    const outcome = watch(apiClient.get('/user'))
    await expect.poll(() => server.calls(REFRESH)).toHaveLength(1)

    await vi.advanceTimersByTimeAsync(20 * SECOND)
    expect(outcome()).toBe('running')
    await vi.advanceTimersByTimeAsync(10 * SECOND)
    expect(outcome()).toBe('No answer within 30 seconds')

    expect(state().auth.isLoggedIn).toBe(true)
    await expect(apiClient.get('/user')).resolves.toMatchObject({ status: 200 })
  })

  test('a refresh that ends after a log-out brings back no token', async () => {
    const { server, dispatch, state, signIn } = await startWithOldToken()
    const release = server.hold(REFRESH)
    const outcome = watch(apiClient.post('/user/update', { firstName: 'Anna' }))
    await expect.poll(() => server.calls(REFRESH)).toHaveLength(1)

    await dispatch(logout({ isUserInitiated: true }))
    release()
    await signIn('ben')

    expect(outcome()).toBe('The user has left')
    expect(server.accounts.byAccessToken((await readToken('jwt'))!)).toBe(server.account('ben'))
    expect(server.accounts.byAccessToken(state().auth.jwt!)).toBe(server.account('ben'))
    expect(server.calls('POST /user/update')).toHaveLength(1)
  })

  test('a refresh token that could not be read at the start is read when it is needed', async () => {
    const { server, phone, persistor } = await startWithOldToken()
    await persistor.flush()
    phone.always('SecureStorage.get', 'failure')
    const { dispatch, state } = await startStore()
    phone.always('SecureStorage.get')

    await dispatch(getCurrentUser()).unwrap()

    expect(server.calls(REFRESH)).toHaveLength(1)
    expect(state().auth.isLoggedIn).toBe(true)
  })
})

describe('a 401 without a refresh token', () => {
  test('at a signed-out start keeps the referral', async () => {
    const { phone } = await startTestPhone()
    const copy = { version: 7, sections: { referral: { referringUserId: 1001 } } }
    phone.setup.disk.setItem('root', JSON.stringify(copy))
    const { dispatch, state } = await startStore()

    await expect(dispatch(getCurrentUser()).unwrap()).rejects.toMatchObject({ message: expect.stringContaining('401') })

    expect(state().referral).toMatchObject({ referringUserId: 1001 })
    expect(phone.callsTo('SecureStorage.remove')).toEqual([])
  })

  test("signs out somebody whose tokens turn out to be gone, unless it is a gateway's", async () => {
    const { server, phone, persistor } = await startTestApp({ user: 'ann' })
    await persistor.flush()
    phone.always('SecureStorage.get', 'failure')
    const { dispatch, state } = await startStore()
    phone.unplan('SecureStorage.get')
    await removeTokens()

    server.next('GET /user', GATEWAY_PAGE, 2)
    await dispatch(getCurrentUser())
    expect(state().auth).toMatchObject({ isLoggedIn: true, isLeaving: false })

    await dispatch(getCurrentUser())
    await expect.poll(() => state().modal.modalProps).toEqual({ errorMessage: SIGNED_OUT })
    expect(state().auth.isLoggedIn).toBe(false)
  })

  test('removes a stored token that is no longer good', async () => {
    const { phone } = await startTestPhone()
    phone.setup.keychain.setItem('jwt', 'old')
    const { dispatch } = await startStore()

    await dispatch(getCurrentUser())

    await expect.poll(() => readToken('jwt')).toBeNull()
  })
})

describe('retries', () => {
  const CALLS = {
    'a read': () => apiClient.get('/x'),
    'a PUT': () => apiClient.put('/x'),
    'a DELETE': () => apiClient.delete('/x'),
    'a POST': () => apiClient.post('/x'),
    'a POST that sets a value': () => apiClient.post('/x', {}, { repeatable: true }),
    'a PUT that claims': () => apiClient.put('/x', undefined, { repeatable: false }),
  }

  test.each<[keyof typeof CALLS, Fault, number]>([
    ['a read', 500, 4],
    ['a read', 404, 1],
    ['a read', 429, 1],
    ['a PUT', 'offline', 4],
    ['a DELETE', 'lost', 4],
    ['a POST', 'lost', 1],
    ['a POST', 503, 1],
    ['a POST that sets a value', 503, 4],
    ['a PUT that claims', 'lost', 1],
  ])('%s that meets %s is sent %i times', async (name, fault, times) => {
    const { server } = await startTestApp()
    server.always('*', fault)

    await expect(CALLS[name]()).rejects.toThrow()
    expect(server.calls()).toHaveLength(times)
  })

  test('a silent call ends after 60 seconds, its retries included', async () => {
    const { server } = await startTestApp()
    server.next('GET /x', 500)
    server.always('GET /x', 'silent')
    takeOverClock()
    const outcome = watch(apiClient.get('/x'))
    await expect.poll(() => server.calls()).toHaveLength(2)

    await vi.advanceTimersByTimeAsync(45 * SECOND)
    expect(outcome()).toBe('running')
    await vi.advanceTimersByTimeAsync(15 * SECOND)
    expect(outcome()).toBe('No answer within 60 seconds')
  })

  test('a call that waits for its retry is not sent for the next user', async () => {
    const { server, dispatch, signIn } = await startTestApp({ user: 'ann' })
    server.next('POST /user/update', 503)
    takeOverClock()
    const outcome = watch(apiClient.post('/user/update', { firstName: 'Anna' }, { repeatable: true }))
    await expect.poll(() => server.calls('POST /user/update').length).toBeGreaterThan(0)

    await dispatch(logout({ isUserInitiated: true }))
    await signIn('ben')
    await vi.advanceTimersByTimeAsync(5 * SECOND)
    await apiClient.get('/user')

    expect(outcome()).not.toBe('running')
    expect(server.account('ben').user.firstName).toBe('Ben')
  })
})

test.each<[Fault, string]>([
  ['html', 'The answer is a web page'],
  ['empty', 'The answer lacks currentUser'],
  [{ status: 200, body: { currentUser: { id: 7, points: 'many' } } }, 'The answer lacks currentUser.points'],
])('the half answer %j fails and replaces nothing', async (fault, message) => {
  const { server, dispatch, state } = await startTestApp({ user: 'ann' })
  const before = state().auth
  server.next('GET /user', fault)

  await expect(dispatch(getCurrentUser()).unwrap()).rejects.toMatchObject({ message })
  expect(state().auth).toEqual(before)
})

test('the token goes to the API and the upload functions, and to nobody else', async () => {
  const { server, state } = await startTestApp({ user: 'ann' })
  server.always('*', 'empty')
  const tokenSentTo = async (address: string) => {
    await apiClient.post(address)
    return server.calls().at(-1)!.headers.authorization
  }

  for (const ours of [
    '/x',
    'x',
    config.RECEIPT_LAMBDA_URL,
    config.HEALTH_METRICS_LAMBDA_URL,
    config.ROVER_LAMBDA_URL,
  ]) {
    expect(await tokenSentTo(ours)).toBe(state().auth.jwt)
  }
  for (const other of [`${server.url}/site/push/events`, `${config.API_URL}0/x`, `${config.ROVER_LAMBDA_URL}-2`]) {
    expect(await tokenSentTo(other)).toBeUndefined()
  }
})

test("somebody else's 401 starts no refresh", async () => {
  const { server } = await startTestApp({ user: 'ann' })
  server.next('POST /site/push/events', 401)

  await expect(apiClient.post(`${server.url}/site/push/events`)).rejects.toThrow('401')
  expect(server.calls(REFRESH)).toEqual([])
})

test('a phone with any name reaches the server', async () => {
  const { server } = await startTestPhone({ user: 'ann' })
  const { appVersion, userAgent, locale } = Device
  const facts = {
    appVersion,
    userAgent,
    carrier: '',
    deviceName: 'Zoë’s 电话\n',
    locale: { ...locale, currencies: [] },
  }
  register(Device, facts as unknown as Device)
  await startStore()

  await apiClient.get('/user')

  const [{ headers }] = server.calls('GET /user')
  expect(headers).toMatchObject({ devicename: "Zo?'s ???", appversion: appVersion, timezone: locale.timeZone })
  expect(headers).not.toHaveProperty('primarycurrency')
})
