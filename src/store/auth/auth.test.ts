import { describe, expect, onTestFinished, test, vi } from 'vitest'
import { deviceOf } from '../../../server/api/session'
import type { Fault } from '../../../server/faults'
import { startStore, startTestApp, storedTokens } from '../../../simulator/startTestApp'
import type { TaskRecord } from '../../api/records/task'
import { AppsFlyer } from '../../native/AppsFlyer'
import { KeyValueStore } from '../../native/KeyValueStore'
import { register } from '../../native/nativeModule'
import { SecureStorage } from '../../native/SecureStorage'
import { GENERAL_FAILURE, onFlash } from '../../utils/flash'
import { USER_LEFT } from '../../utils/sameUser'
import { SECOND } from '../../utils/time'
import { verify2FAWithFacetec } from '../cashout/cashoutOperations'
import { runFacetecCheck } from '../cashout/facetecOperations'
import { writeNote } from '../cashout/payoutNote'
import { getLinkedChatGPTAccounts } from '../chatGPT/chatGPTOperations'
import { getGoogleFitWeeklyTasks, getHealthSources, saveGoogleFitConnection } from '../health/healthOperations'
import { retrieveMetricsFromGoogleFit } from '../health/healthReading'
import { writeBackfillState } from '../linkedAccount/backfill/backfillState'
import { storeCredentials } from '../linkedAccount/credentials'
import { roverLoginSuccess } from '../linkedAccount/linkedAccountSection'
import { storeActivation } from '../location/locationActivation'
import { claimTask, getAllTasks } from '../task/taskOperations'
import { deleteAccount, getCurrentUser, logout, updateUser } from './authOperations'
import { storeADID, storeFCMToken } from './deviceOperations'
import { saveToUser } from './saveToUser'

describe('an update', () => {
  test('brings the saved record and the experiments', async () => {
    const { server, dispatch, state } = await startTestApp({ user: 'ann' })
    server.accounts.assign({ EARNINGS_PAGE: 'new_page' })
    await dispatch(updateUser({ childrenInfo: { first: { gender: 'FEMALE' } } }))

    const saving = dispatch(updateUser({ childrenInfo: { first: { age: '4' } } }))
    expect(state().auth.isLoading).toBe(true)
    await saving

    expect(state().auth).toMatchObject({
      isLoading: false,
      currentUser: { firstName: 'Ann', childrenInfo: { first: { gender: 'FEMALE', age: '4' } } },
    })
    expect(state().experiment.experimentsV2.EARNINGS_PAGE.name).toBe('new_page')
  })

  test('that the user waits for says when it has failed, but not to the next person', async () => {
    const { server, dispatch } = await startTestApp({ user: 'ann' })
    const flashes: string[] = []
    onTestFinished(onFlash(({ message }) => flashes.push(message)))
    server.always('POST /user/update', 400)

    expect(await dispatch(saveToUser({ hasCar: 'No' }))).toBe(false)
    await Promise.all([dispatch(saveToUser({ hasCar: 'No' })), dispatch(logout({ isUserInitiated: true }))])

    expect(flashes).toEqual([GENERAL_FAILURE])
  })

  test("to somebody else's e-mail address fails, changes nothing and is reported", async () => {
    const { phone, dispatch, state } = await startTestApp({ user: 'ann' })

    await expect(dispatch(updateUser({ email: 'Ben@example.com' })).unwrap()).rejects.toBe('userUpdate error')

    expect(state().auth).toMatchObject({ isLoading: false, currentUser: { email: 'ann@example.com' } })
    expect(phone.events('Error Updating User Property')).toMatchObject([{ fields: ['email'], err: { status: 409 } }])
  })

  test.each([
    [500, 'userUpdate error'],
    [503, 'userUpdate unanswered'],
    ['html', 'userUpdate unanswered'],
  ] as const)('that is answered with %s ends as "%s"', async (fault, outcome) => {
    const { server, dispatch } = await startTestApp({ user: 'ann' })
    server.always('POST /user/update', fault)
    await expect(dispatch(updateUser({ email: 'ann@example.org' })).unwrap()).rejects.toBe(outcome)
  })

  test('that fails tells no partner what somebody has answered', async () => {
    const { server, phone, dispatch } = await startTestApp({ user: 'ann' })
    const answers = { ethnicity: 'Asian', householdIncome: '$50k', childrenInfo: { first: { gender: 'FEMALE' } } }
    server.next('POST /user/update', { status: 400, body: { message: 'Bad', fields: answers } })

    await dispatch(updateUser(answers))

    const told = JSON.stringify(['Mixpanel.track', 'Segment.track', 'CrashLog.log'].map((call) => phone.callsTo(call)))
    expect(told).toContain('Error Updating User Property')
    expect(told).toContain('childrenInfo')
    expect(told).not.toMatch(/Asian|50k|FEMALE/)
  })

  test('looks at the checklist only when location was allowed', async () => {
    const { dispatch, state } = await startTestApp({ user: 'ann' })
    const hasLooked = () =>
      state().pendingRequests.pendingRequests.some(({ action }) => action === 'refreshActiveChecklistForTask')

    await dispatch(updateUser({ hasEnabledLocationServices: false }))
    expect(hasLooked()).toBe(false)
    await dispatch(updateUser({ hasEnabledLocationServices: true }))
    expect(hasLooked()).toBe(true)
  })
})

describe('points', () => {
  const task = (id: number, amount: number) => ({ id, amount, type: 'survey' }) as TaskRecord

  test('a claim adds at once, also to points that came as text, and a refused one takes back only its own', async () => {
    const { server, dispatch, state } = await startTestApp({ user: 'ann' })
    Object.assign(server.account('ann').user, { points: '1200' })
    await dispatch(getCurrentUser())
    server.next('PUT /tasks/1', 409)
    server.next('PUT /tasks/2', 200)

    const claims = [dispatch(claimTask(task(1, 250))), dispatch(claimTask(task(2, 600)))]
    expect(state().auth.currentUser.points).toBe(2050)
    await Promise.all(claims)

    expect(state().auth.currentUser.points).toBe(1800)
  })

  test("the history brings the server's balance", async () => {
    const { server, dispatch, state } = await startTestApp({ user: 'ann' })
    server.next('GET /tasks/all', { status: 200, body: { tasks: [], points: '70', allTimePoints: 900 } })

    await dispatch(getAllTasks(1))

    expect(state().auth.currentUser).toMatchObject({ points: 70, allTimePoints: 900, firstName: 'Ann' })
  })

  test.each([
    [verify2FAWithFacetec.fulfilled.type, { facetecEnabled: false }, 0],
    [verify2FAWithFacetec.fulfilled.type, { facetecEnabled: true }, 4200],
    [runFacetecCheck.fulfilled.type, { isInCashoutReview: false, points: 0 }, 0],
    [runFacetecCheck.fulfilled.type, { isInCashoutReview: true, points: 0 }, 4200],
    [runFacetecCheck.fulfilled.type, { isInCashoutReview: false, points: 150 }, 4200],
    [runFacetecCheck.fulfilled.type, { isInCashoutReview: false }, 4200],
  ])('%s with %j leaves %i', async (type, payload, points) => {
    const { dispatch, state } = await startTestApp({ user: 'ann' })

    dispatch({ type, payload, meta: { arg: {} } })

    expect(state().auth.currentUser.points).toBe(points)
  })
})

describe('a log-out', () => {
  test.each([true, false])('that the user chose (%s) is told to analytics', async (isUserInitiated) => {
    const { phone, dispatch } = await startTestApp({ user: 'ann' })

    await dispatch(logout({ isUserInitiated })).unwrap()

    expect(await storedTokens()).toEqual([])
    expect(phone.events('Logout')).toHaveLength(isUserInitiated ? 1 : 0)
    expect(phone.callsTo('Mixpanel.reset')).toHaveLength(isUserInitiated ? 1 : 0)
  })

  test('is no failure of the reads and the link that it ends', async () => {
    const { server, phone, dispatch } = await startTestApp({ user: 'ann', os: 'android' })
    server.hold('*')
    phone.always('GoogleFit.dailySteps', 'silence')
    const running = [
      dispatch(getHealthSources()),
      dispatch(getGoogleFitWeeklyTasks({ limit: 10, page: 1 })),
      dispatch(saveGoogleFitConnection()),
      dispatch(getLinkedChatGPTAccounts()),
      retrieveMetricsFromGoogleFit({
        id: 1,
        HealthSourceId: 1,
        metric: 'StepCount',
        lookbackDays: 7,
        historicalPullComplete: true,
      }),
    ]

    await dispatch(logout({ isUserInitiated: false }))

    await Promise.all(running)
    expect(JSON.stringify(phone.callsTo('Segment.track'))).not.toContain(USER_LEFT)
  })

  test.each(['failure', 'silence'])('that meets a %s of secure storage tries again, and signs out', async (outcome) => {
    const { phone, dispatch, state } = await startTestApp({ user: 'ann' })
    phone.next('SecureStorage.remove', outcome)
    vi.useFakeTimers()

    const leaving = dispatch(logout({ isUserInitiated: true }))
    await vi.advanceTimersByTimeAsync(5 * SECOND)

    expect((await leaving).payload).toBe('logoutError')
    expect(state().auth.isLoggedIn).toBe(false)
    expect(await storedTokens()).toEqual([])
  })

  test('holds though secure storage keeps the tokens, and the next sign-in lasts', async () => {
    const { phone, dispatch, persistor } = await startTestApp({ user: 'ann' })
    phone.always('SecureStorage.remove', 'failure')
    await dispatch(logout({ isUserInitiated: true }))
    await expect(dispatch(getCurrentUser()).unwrap()).rejects.toBeDefined()
    await persistor.flush()

    const refusing = await startStore()
    await refusing.dispatch(getCurrentUser())
    expect(refusing.state().auth).toMatchObject({ isLoggedIn: false, jwt: null, refreshToken: null })

    phone.unplan('SecureStorage.remove')
    const mended = await startStore()
    expect(await storedTokens()).toEqual([])

    await mended.signIn('ben')
    await mended.persistor.flush()
    expect((await startStore()).state().auth).toMatchObject({ isLoggedIn: true, jwt: mended.state().auth.jwt })
  })
})

describe('a deletion', () => {
  type App = Awaited<ReturnType<typeof startTestApp>>

  test.each<[string, (app: App) => void]>([
    ['all is well', () => {}],
    ['the access token has expired', ({ server }) => server.accounts.expireAccessTokens()],
    ['its first answer is lost', ({ server }) => server.next('DELETE /user', 'lost')],
    [
      'a storage step fails before the server is reached',
      ({ server, phone }) => {
        phone.next('SecureStorage.remove', 'failure')
        server.next('DELETE /user', 'offline')
      },
    ],
  ])('works and leaves no token when %s', async (_, arrange) => {
    const app = await startTestApp({ user: 'ann' })
    await KeyValueStore.set('fcmToken', 'push')
    arrange(app)

    await app.dispatch(deleteAccount()).unwrap()

    expect(app.server.account('ann').isDeleted).toBe(true)
    expect(app.state().auth.isLoggedIn).toBe(false)
    expect(await storedTokens()).toEqual([])
    expect(await KeyValueStore.get('fcmToken')).toBeNull()
  })

  test('that a restart interrupts leaves the session, which shows whether the account still exists', async () => {
    const { server, dispatch } = await startTestApp({ user: 'ann' })
    server.next('DELETE /user', 'silent')
    void dispatch(deleteAccount())
    await expect.poll(() => server.calls('DELETE /user')).toHaveLength(1)
    expect(await storedTokens()).toHaveLength(2)
  })

  test('is confirmed also when another call has met the deleted account before the answer', async () => {
    const { server, dispatch, state } = await startTestApp({ user: 'ann' })
    const release = server.hold('DELETE /user')
    const deletion = dispatch(deleteAccount()).unwrap()
    await expect.poll(() => server.account('ann').isDeleted).toBe(true)
    await dispatch(getCurrentUser())
    release()
    await deletion
    expect(state().auth.isLoggedIn).toBe(false)
    expect(await storedTokens()).toEqual([])
  })

  test.each<[Fault, boolean]>([
    [409, true],
    [{ status: 500, isExecuted: true }, false],
    [503, false],
    ['lost', false],
    ['html', false],
  ])('that meets %j signs out, and tells whether it was refused', async (fault, isRefused) => {
    const { server, phone, dispatch, state } = await startTestApp({ user: 'ann' })
    server.always('DELETE /user', fault)

    await expect(dispatch(deleteAccount()).unwrap()).rejects.toEqual({ errorType: 'deleteAccountError', isRefused })

    expect(state().auth.isLoggedIn).toBe(false)
    expect(await storedTokens()).toEqual([])
    expect(phone.events('Delete Account Error')).toHaveLength(1)
  })

  test('of a session that has run out is not taken for done', async () => {
    const { server, dispatch } = await startTestApp({ user: 'ann' })
    server.accounts.expireAccessTokens()
    server.accounts.revokeRefreshTokens()

    await expect(dispatch(deleteAccount()).unwrap()).rejects.toMatchObject({ errorType: 'deleteAccountError' })
    expect(await storedTokens()).toEqual([])
  })

  test.each<[string, Fault | undefined, boolean]>([
    ['is done', undefined, false],
    ['has an unknown outcome', 'lost', false],
    ['is refused', 409, true],
  ])("that %s (%s) leaves the user's shop credentials: %s", async (_, fault, areKept) => {
    const { server, dispatch } = await startTestApp({ user: 'ann' })
    const credentials = { email: 'ann@example.com', password: 'secret' }
    await storeCredentials('amazon', 1001, credentials)
    await storeCredentials('uber eats', 1001, credentials)
    await storeCredentials('amazon', 1002, credentials)
    if (fault) server.always('DELETE /user', fault)

    await dispatch(deleteAccount())
    await dispatch(logout({ isUserInitiated: true }))

    const keys = ['amazon_1001', 'uber eats_1001', 'amazon_1002']
    expect(await Promise.all(keys.map((key) => SecureStorage.exists(key)))).toEqual([areKept, areKept, true])
  })

  test("leaves the user's id in no storage, and the next person is not taken for the first one here", async () => {
    const { phone, dispatch, state, persistor, signIn } = await startTestApp({ user: 'ann', os: 'android' })
    const stored = new Map<string, string>()
    for (const disk of [phone.setup.disk, phone.setup.keychain]) {
      const { setItem, removeItem } = disk
      disk.setItem = (key, value) => (stored.set(key, value), setItem(key, value))
      disk.removeItem = (key) => (stored.delete(key), removeItem(key))
    }
    dispatch(roverLoginSuccess({ retailer: 'amazon', account: 'ann@example.com' }))
    await storeActivation()
    await dispatch(writeNote({ cashoutIds: [], reviewIds: [], paidPoints: 0 }))
    await storeCredentials('amazon', 1001, { email: 'ann@example.com', password: 'secret' })
    await writeBackfillState({ userId: '1001', retailer: 'amazon' }, { status: 'processing', sessionId: '' }, '')
    const traces = () => [...stored].filter((entry) => entry.join().includes('1001')).map(([key]) => key)
    expect(traces()).toHaveLength(5)

    await dispatch(deleteAccount()).unwrap()
    await dispatch(logout({ isUserInitiated: true }))
    await persistor.flush()
    expect(traces()).toEqual([])

    await signIn('ben')
    expect(state().appUsage.sharedSince).not.toBeNull()
  })

  test('frees the number for a new account', async () => {
    const { dispatch, state, signIn } = await startTestApp({ user: 'ann' })
    await dispatch(deleteAccount())

    await signIn('ann')

    expect(state().auth.currentUser).toMatchObject({ firstName: '', points: 0 })
  })
})

describe("the phone's ids", () => {
  test('the push token goes to the server, and only then to AppsFlyer', async () => {
    const { server, phone, dispatch } = await startTestApp({ user: 'ann', os: 'android' })
    server.next('POST /notification/storeFCMToken', 400)
    await dispatch(storeFCMToken('push', 1001))
    expect(phone.callsTo('AppsFlyer.setUninstallToken')).toEqual([])

    await dispatch(storeFCMToken('push', 1001))

    const device = deviceOf(server.account('ann'))
    expect(device).toEqual({ deviceId: expect.any(String), fcmToken: 'push', platform: 'android' })
    expect(phone.callsTo('AppsFlyer.setUninstallToken')).toHaveLength(1)
  })

  const anId = expect.stringMatching(/./)

  test.each([
    ['AppsFlyer.getDeviceId', 'id', { advertisingId: anId, appsFlyerUID: anId, platform: 'ios' }, []],
    ['AppsFlyer.getDeviceId', 'error', { advertisingId: anId, platform: 'ios' }, []],
    ['AppsFlyer.getDeviceId', 'failure', {}, ['appsFlyer getAppsFlyerUID Failed']],
    [
      'AdvertisingId.read',
      'failure',
      { advertisingId: '', appsFlyerUID: anId, platform: 'ios' },
      ['Get Advertising Id Failed'],
    ],
  ])('the advertising ids when %s ends with %s', async (call, outcome, stored, events) => {
    const { server, phone, dispatch } = await startTestApp({ user: 'ann' })
    phone.next(call, outcome)

    await dispatch(storeADID())

    expect(deviceOf(server.account('ann'))).toEqual(stored)
    expect(phone.callsTo('Mixpanel.track').map(([event]) => event)).toEqual(events)
  })

  test('ids that come after a log-out are not sent', async () => {
    const { server, dispatch } = await startTestApp({ user: 'ann' })
    const getDeviceId = () => dispatch(logout({ isUserInitiated: true })).then(() => 'late')
    register(AppsFlyer, { getDeviceId } as AppsFlyer)

    await dispatch(storeADID())

    expect(server.calls('POST /notification/storeADID')).toEqual([])
  })
})
