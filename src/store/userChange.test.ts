import { expect, test, vi } from 'vitest'
import { startStore, startTestApp } from '../../simulator/startTestApp'
import { KeyValueStore } from '../native/KeyValueStore'
import { clearUserStore, deleteAccount, getCurrentUser, logout, updateUser } from './auth/authOperations'
import { createAppAsyncThunk, createCancellableAsyncThunk, wasSkipped, type AppDispatch } from './createAppAsyncThunk'
import { restored } from './persistence'
import { getPolicyAuths } from './policyAuthorization/policyAuthorizationOperations'
import type { RootState } from './rootReducer'
import type { AppStore } from './store'

const LOG_OUT = { isUserInitiated: true }

const WAYS_TO_LEAVE: [string, (dispatch: AppDispatch) => unknown][] = [
  ['a log-out', (dispatch) => dispatch(logout(LOG_OUT))],
  ['an account deletion', (dispatch) => dispatch(deleteAccount())],
  ['a cleared store', (dispatch) => dispatch(clearUserStore())],
]

/** Marks every section. The returned function lists the sections that have been reset since. */
function markSections(store: AppStore) {
  const keys = Object.keys(store.getState()).sort() as (keyof RootState)[]
  store.dispatch(restored(Object.fromEntries(keys.map((key) => [key, { ...store.getState()[key], trace: true }]))))
  const isNew = (key: keyof RootState) => !('trace' in store.getState()[key])
  return { startedAnew: () => keys.filter(isNew), kept: () => keys.filter((key) => !isNew(key)) }
}

test.each(WAYS_TO_LEAVE)('an answer that comes after %s brings nothing back, and counts as ended', async (_, leave) => {
  const { server, phone, dispatch, state } = await startTestApp({ user: 'ann' })
  const releases = ['GET /user', 'POST /user/update', 'GET /policyAuthorization'].map(server.hold)
  const late = [dispatch(getCurrentUser()), dispatch(updateUser({ zipCode: '90012' })), dispatch(getPolicyAuths())]
  await expect.poll(() => server.calls()).toHaveLength(1 + 3)

  await leave(dispatch)
  for (const release of releases) release()

  for (const operation of late) await expect(operation.unwrap()).rejects.toSatisfy(wasSkipped)
  expect(state().auth).toMatchObject({ isLoggedIn: false, jwt: null, isLoading: false, currentUser: { id: null } })
  expect(state().policyAuthorization).toEqual({ customPolicies: [] })
  expect(state().pendingRequests.pendingRequests.filter((request) => request.isPending)).toEqual([])
  expect(phone.events('Error Updating User Property')).toEqual([])
})

test('a partner that answers after the next user has signed in sets nothing off', async () => {
  const { server, dispatch, signIn } = await startTestApp({ user: 'ann' })
  let answer = () => {}
  const partner = new Promise<void>((resolve) => (answer = resolve))
  const ended = vi.fn()
  const rename = createAppAsyncThunk('rename', (_, api) =>
    partner.then(() => api.dispatch(updateUser({ firstName: 'Anna' }))).finally(ended),
  )
  void dispatch(rename())

  await dispatch(logout(LOG_OUT))
  await signIn('ben')
  answer()

  await expect.poll(() => ended).toHaveBeenCalled()
  expect(server.calls('POST /user/update')).toEqual([])
})

const ALWAYS_RESET = ['auth', 'health', 'linkedAccount', 'modal', 'referral']
const RESET_ON_SUCCESS = [
  'appUsage',
  'bankFees',
  'chatGPT',
  'emailAccounts',
  'experiment',
  'localStorage',
  'onboarding',
  'pointsSystem',
  'policyAuthorization',
  'rokt',
]

test.each([
  ['fulfilled', undefined, [...ALWAYS_RESET, ...RESET_ON_SUCCESS].sort()],
  ['rejected', 'failure', ALWAYS_RESET],
])('a %s log-out empties its sections and no others', async (status, storage, sections) => {
  const { store, phone, dispatch } = await startTestApp({ user: 'ann' })
  const { startedAnew } = markSections(store)
  phone.always('SecureStorage.remove', storage)

  const { meta } = await dispatch(logout(LOG_OUT))

  expect(meta.requestStatus).toBe(status)
  expect(startedAnew()).toEqual(sections)
})

test('another person finds nothing of the last but who invited them, also after a restart', async () => {
  const before = await startTestApp({ user: 'ann' })
  await KeyValueStore.set('hasActivatedLocationRewards', 'true')
  await before.dispatch(logout(LOG_OUT))
  await before.persistor.flush()
  const { store, state, signIn } = await startStore()
  const { kept } = markSections(store)

  await signIn('ben')
  expect(before.phone.callsTo('WebCookies.clear')).toHaveLength(1)

  expect(kept()).toEqual(['auth', 'owed', 'referral', 'refusals', 'zuvi'])
  expect(state().auth.currentUser).toMatchObject({ firstName: 'Ben', points: 1250 })
  expect(await KeyValueStore.get('hasActivatedLocationRewards')).toBeNull()
})

test('the same person finds what the log-out left, also after a restart', async () => {
  const before = await startTestApp({ user: 'ann' })
  await KeyValueStore.set('hasActivatedLocationRewards', 'true')
  await before.dispatch(logout(LOG_OUT))
  await before.persistor.flush()
  const { store, signIn } = await startStore()
  const { startedAnew } = markSections(store)

  await signIn('ann')
  expect(before.phone.callsTo('WebCookies.clear')).toEqual([])

  expect(startedAnew()).toEqual([])
  expect(await KeyValueStore.get('hasActivatedLocationRewards')).toBe('true')
})

test("when Ann's session has run out, the next person finds none of her shops at a partner", async () => {
  const { phone, dispatch, signIn } = await startTestApp({ user: 'ann', os: 'android' })
  const held = [phone.memory<unknown[]>('Microblink.retailers', []), phone.memory<unknown[]>('Rover.connections', [])]
  held[0].set(['walmart'])
  held[1].set([{ merchantId: 105, account: 'ann@example.com' }])
  await dispatch(logout({ isUserInitiated: false }))

  await signIn('ben')
  await dispatch(getCurrentUser())

  await expect.poll(() => held.map((shops) => shops.get().length)).toEqual([0, 0])
})

test("a stored token of somebody else does not inherit the copy's sections", async () => {
  const { server, phone, dispatch, state } = await startTestApp({ user: 'ann' })
  await dispatch(getPolicyAuths())
  phone.setup.keychain.setItem('jwt', server.signIn('ben').jwt)

  await dispatch(getCurrentUser()).unwrap()

  expect(state().auth.currentUser.firstName).toBe('Ben')
  expect(state().policyAuthorization).toEqual({ customPolicies: [] })
})

test.each(['ann', 'ben'] as const)('after a log-out of Ann, the first fetch for %s is not skipped', async (next) => {
  const { dispatch, signIn } = await startTestApp({ user: 'ann' })
  const fetchRarely = createCancellableAsyncThunk('fetchRarely', () => 'fetched', {
    secondsElapsedBetweenRequests: 600,
  })
  await dispatch(fetchRarely())

  await dispatch(logout(LOG_OUT))
  await signIn(next)

  expect(await dispatch(fetchRarely()).unwrap()).toBe('fetched')
})
