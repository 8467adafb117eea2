import { expect, test, vi } from 'vitest'
import { startStore, startTestApp, startTestPhone } from '../../simulator/startTestApp'
import { removeTokens } from '../api/tokens'
import { KeyValueStore } from '../native/KeyValueStore'
import { register } from '../native/nativeModule'
import { SECOND } from '../utils/time'
import { clearUserStore, getCurrentUser, logout, refreshTokenSuccess, updateUser } from './auth/authOperations'
import { getHealthSources } from './health/healthOperations'
import { VERSION } from './migrations'
import { updateOnboardingData } from './onboarding/onboardingSection'
import { getPolicyAuths } from './policyAuthorization/policyAuthorizationOperations'

const copyWith = (sections: unknown) => JSON.stringify({ version: VERSION, sections })
const ANNS_COPY = copyWith({ auth: { isLoggedIn: true, currentUser: { id: 1001, firstName: 'Ann' } } })

async function phoneWithCopy(text: string) {
  const { phone } = await startTestPhone()
  phone.setup.disk.setItem('root', text)
  return phone
}

test('after a restart the user, the tokens and the consents are there before any request', async () => {
  const { server, dispatch, state, persistor } = await startTestApp({ user: 'ann' })
  await dispatch(getPolicyAuths())
  dispatch(updateOnboardingData({ fromGaming: true }))
  const before = state()
  server.always('*', 'silent')
  void dispatch(updateUser({ firstName: 'Anna' }))
  void dispatch(getCurrentUser())
  await persistor.flush()

  const after = (await startStore()).state()

  expect(after.auth).toEqual(before.auth)
  expect(after.policyAuthorization).toEqual(before.policyAuthorization)
  expect(after.onboarding.userData.fromGaming).toBe(false)
  expect(after.pendingRequests.pendingRequests).toEqual([])
})

test('the copy holds sixteen sections and no token', async () => {
  const { phone, state, persistor, signIn } = await startTestApp()
  await signIn('ann')
  await persistor.flush()

  const text = phone.setup.disk.getItem('root')!

  expect(Object.keys(JSON.parse(text).sections)).toHaveLength(16)
  expect(text).toContain('ann@example.com')
  expect(text).not.toContain(state().auth.jwt)
  expect(text).not.toContain(state().auth.refreshToken)
})

test.each([
  ['half written', ANNS_COPY.slice(0, -9)],
  ['empty', ''],
  ['no record', '[7]'],
  ['without a version', JSON.stringify({ sections: JSON.parse(ANNS_COPY).sections })],
  [
    'full of other things',
    copyWith({ auth: { currentUser: 'Ann' }, video: 7, staleSignIns: 7, policyAuthorization: { customPolicies: {} } }),
  ],
])('a copy that is %s starts the app from the initial state', async (_, text) => {
  vi.useFakeTimers({ toFake: ['Date'] })
  await startTestPhone()
  const initial = (await startStore()).state()
  await phoneWithCopy(text)

  expect((await startStore()).state()).toEqual(initial)
})

test('an old copy gets the fields that it lacks, and its points as numbers', async () => {
  await phoneWithCopy(
    copyWith({ auth: { jwt: 'planted', currentUser: { id: 1001, points: '1200', firstName: null } } }),
  )

  const { auth } = (await startStore()).state()

  expect(auth).toMatchObject({ jwt: null, isLoggedIn: false, currentUser: { points: 1200, firstName: '', email: '' } })
})

test('stored records are checked like answers: broken parts fall back, and the rest stays', async () => {
  await phoneWithCopy(
    copyWith({
      auth: { currentUser: { id: 1001, firstName: 'Ann', referralURL: {} } },
      referral: { pendingReferrals: [null, { id: 1, referralName: {} }] },
      health: { sources: [{ id: 1, source: 'AppleHealth', healthMetrics: null }] },
      video: { streak: { daily: 'none' } },
      featuredGame: {
        featuredGame: { game: { id: 7, name: 'Old game' }, featuredDate: '2026-03-02' },
        previouslyFeaturedGames: [{ game: { id: 5 }, featuredDate: '2026-02-23' }, {}, 7],
      },
      linkedAccount: { roverLinkedRetailers: { amazon: { status: 'LINKED', name: 7 }, target: 'LINKED' } },
      location: { hasEarnedActivationBonus: 'yes' },
    }),
  )

  const after = (await startStore()).state()
  expect(after).toMatchObject({
    auth: { currentUser: { firstName: 'Ann', referralURL: undefined } },
    referral: { pendingReferrals: [{ id: 1, referralName: '' }] },
    health: { sources: [{ healthMetrics: [] }] },
    video: { streak: { daily: { dailyStreak: 0, forecast: [] } } },
    featuredGame: {
      featuredGame: { game: { displayDetails: { instructions: [] }, goals: [] } },
      previouslyFeaturedGames: [5, 7],
    },
    linkedAccount: { roverLinkedRetailers: { amazon: { status: 'LINKED' } } },
    location: { hasEarnedActivationBonus: true },
  })
  expect(Object.keys(after.linkedAccount.roverLinkedRetailers)).toEqual(['amazon'])
  expect(after.linkedAccount.roverLinkedRetailers.amazon).not.toHaveProperty('name')
})

test('a slow read is waited for, and nothing is written meanwhile', async () => {
  await startTestPhone()
  const set = vi.fn(async () => {})
  const get = () => new Promise<string>((resolve) => setTimeout(resolve, 3 * SECOND, ANNS_COPY))
  register(KeyValueStore, { get, set, remove: async () => {} })
  vi.useFakeTimers()

  const starting = startStore()
  await vi.advanceTimersByTimeAsync(3 * SECOND)

  expect((await starting).state().auth.currentUser.firstName).toBe('Ann')
  expect(set).not.toHaveBeenCalled()
})

test.each(['KeyValueStore.get', 'SecureStorage.get'])('a silent %s ends as a failed read does', async (call) => {
  const { phone, persistor } = await startTestApp({ user: 'ann' })
  await persistor.flush()
  const copy = phone.setup.disk.getItem('root')
  phone.always(call, 'silence')
  vi.useFakeTimers()
  const started = vi.fn()

  void startStore().then(({ state }) => started(state().auth))
  await vi.advanceTimersByTimeAsync(4 * SECOND)

  const whatWasRead = call === 'KeyValueStore.get' ? { jwt: expect.any(String) } : { isLoggedIn: true }
  expect(started.mock.calls).toMatchObject([[whatWasRead]])
  expect(phone.setup.disk.getItem('root')).toBe(copy)
})

test('a failed read is tried again', async () => {
  const phone = await phoneWithCopy(ANNS_COPY)
  phone.next('KeyValueStore.get', 'failure')
  phone.next('KeyValueStore.get', 'failure')
  phone.next('KeyValueStore.get', 'failure')

  expect((await startStore()).state().auth.currentUser.firstName).toBe('Ann')
})

test('when no read succeeds the app starts all the same, and writes nothing over the copy', async () => {
  const phone = await phoneWithCopy(ANNS_COPY)
  phone.always('KeyValueStore.get', 'failure')

  const { signIn, persistor } = await startStore()
  await signIn('ben')
  await persistor.flush()

  expect(phone.setup.disk.getItem('root')).toBe(ANNS_COPY)
})

test('after a run without the copy in which somebody else signed in, nothing of the last user shows', async () => {
  const { phone, dispatch, persistor } = await startTestApp({ user: 'ann' })
  await dispatch(getPolicyAuths())
  await persistor.flush()
  phone.always('KeyValueStore.get', 'failure')
  const blind = await startStore()
  await blind.dispatch(logout({ isUserInitiated: true }))
  await blind.signIn('ben')
  phone.unplan('KeyValueStore.get')

  const next = await startStore()

  expect(next.state().auth).toMatchObject({ isLoggedIn: false, currentUser: { id: null, points: 0, email: '' } })
  expect(next.state().policyAuthorization).toEqual({ customPolicies: [] })
  await next.dispatch(getCurrentUser())
  expect(next.state().auth).toMatchObject({ isLoggedIn: true, currentUser: { firstName: 'Ben' } })
})

test('somebody whose tokens are gone starts signed out', async () => {
  const { persistor } = await startTestApp({ user: 'ann' })
  await persistor.flush()
  await removeTokens()

  expect((await startStore()).state().auth).toMatchObject({ isLoggedIn: false, currentUser: { id: null } })
})

test('tokens that cannot be read cost nobody their session', async () => {
  const { phone, persistor } = await startTestApp({ user: 'ann' })
  await persistor.flush()
  phone.always('SecureStorage.get', 'failure')

  expect((await startStore()).state().auth).toMatchObject({ isLoggedIn: true, currentUser: { firstName: 'Ann' } })
})

test('a failed write is made up for at the next action', async () => {
  const { phone, dispatch, persistor } = await startTestApp({ user: 'ann' })
  await persistor.flush()
  phone.next('KeyValueStore.set', 'failure')
  dispatch(clearUserStore())
  await persistor.flush()
  expect(phone.setup.disk.getItem('root')).toContain('Ann')

  dispatch({ type: 'anything' })
  await persistor.flush()

  expect(phone.setup.disk.getItem('root')).not.toContain('Ann')
})

test('a change that is taken back while it is being written does not stay in the copy', async () => {
  const { phone, dispatch, persistor } = await startTestApp()
  dispatch(clearUserStore())
  await persistor.flush()

  dispatch(refreshTokenSuccess('token'))
  await Promise.resolve()
  expect(phone.setup.disk.getItem('root')).toContain('"isLoggedIn":true')
  dispatch(clearUserStore())
  await persistor.flush()

  expect(phone.setup.disk.getItem('root')).toContain('"isLoggedIn":false')
})

test('an answer that changes nothing is not written again', async () => {
  const { phone, dispatch, persistor } = await startTestApp({ user: 'ann' })
  const write = vi.spyOn(phone.setup.disk, 'setItem')
  const reads = () =>
    Promise.all([dispatch(getCurrentUser()), dispatch(getPolicyAuths()), dispatch(getHealthSources())])
  await reads()
  await persistor.flush()
  expect(write).toHaveBeenCalledWith('root', expect.anything())
  write.mockClear()

  await reads()
  await persistor.flush()
  expect(write).not.toHaveBeenCalledWith('root', expect.anything())
})
