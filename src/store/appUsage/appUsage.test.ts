import { expect, test, vi } from 'vitest'
import { consentsOf } from '../../../server/api/consents'
import { startStore, startTestApp } from '../../../simulator/startTestApp'
import { DAY, HOUR, MINUTE } from '../../utils/time'
import { logout } from '../auth/authOperations'
import { createPolicyAuth, getPolicyAuths } from '../policyAuthorization/policyAuthorizationOperations'
import { storeAppUsageData } from './appUsageOperations'

const UPLOAD = 'POST /appUsageNew'

const playtime = (authorized: boolean) =>
  createPolicyAuth({ policyName: 'app_usage_data_playtime_rewards', authorized })

async function start() {
  const app = await startTestApp({ user: 'ann', os: 'android' })
  consentsOf(app.server.account('ann')).app_usage_data_playtime_rewards = true
  return app
}

test.each([
  ['2 h 59 min', 3 * HOUR - MINUTE, 'granted', []],
  ['5 h', 5 * HOUR, 'granted', [[0]]],
  ['23 h 59 min', DAY - MINUTE, 'notGranted', []],
  ['30 h', 30 * HOUR, 'notGranted', [[1]]],
  ['10 days', 10 * DAY, 'granted', [[7]]],
  ['a clock set back', -2 * DAY, 'granted', []],
])('after %s (%i ms), with access %s, the days read are %j', async (_, elapsed, access, daysRead) => {
  const { dispatch, phone, server, state } = await start()
  await dispatch(storeAppUsageData(true))
  vi.setSystemTime(Date.now() + elapsed)
  phone.next('PackageStats.checkUsageStatsPermission', access)
  await dispatch(storeAppUsageData(true))

  expect(phone.callsTo('PackageStats.getAllPackageStats')).toEqual([[7], ...daysRead])
  expect(server.calls(UPLOAD).length > 1).toBe(daysRead.length > 0)
  expect(state().appUsage.storeAppUsageRequestStatus).toBe('SUCCESS')
})

test.each([
  ['who opens the app every two hours', [2 * HOUR, 2 * HOUR]],
  ['whose clock was set back', [-2 * DAY, 4 * HOUR]],
])('somebody %s uploads again', async (_, gaps) => {
  const { dispatch, phone } = await start()
  phone.always('PackageStats.checkUsageStatsPermission', 'granted')
  for (const gap of [0, ...gaps]) {
    vi.setSystemTime(Date.now() + gap)
    await dispatch(storeAppUsageData(true))
  }
  expect(phone.callsTo('PackageStats.getAllPackageStats')).toEqual([[7], [0]])
})

test('the opt-in uploads a whole week however recent the last run, also without an app set id', async () => {
  const { dispatch, phone, server } = await start()
  await dispatch(storeAppUsageData(true))
  phone.next('PackageStats.getAppSetId', 'failure')
  await dispatch(storeAppUsageData(false))
  const [queued, direct] = server.calls(UPLOAD)
  expect([queued.query, direct.query]).toEqual([{ queue: 'true' }, {}])
  expect(direct.body).toMatchObject({ appSetID: null, os: 'android', packageStats: queued.body.packageStats })
})

test('a refused upload is reported as an event only, and the next run makes up for it', async () => {
  const { dispatch, phone, server } = await start()
  server.next(UPLOAD, 400)
  await dispatch(storeAppUsageData(true)).unwrap()
  expect(phone.events('checkUsageStatsPermission Failed')).toMatchObject([{ err: { status: 400 } }])

  await dispatch(storeAppUsageData(true))
  expect(phone.callsTo('PackageStats.getAllPackageStats')).toEqual([[7], [7]])
})

test('usage that waits for the consents goes up once, however often the app was opened meanwhile', async () => {
  const { dispatch, server } = await start()
  const endOutage = server.always('GET /policyAuthorization', 400)
  const runs = [1, 2, 3].map(() => dispatch(storeAppUsageData(true)))
  await expect.poll(() => server.calls('GET /policyAuthorization')).not.toEqual([])
  endOutage()
  await dispatch(getPolicyAuths())
  await Promise.all(runs)
  expect(server.calls(UPLOAD)).toHaveLength(1)
})

test('a consent that was withdrawn on another phone stops the next upload', async () => {
  const { dispatch, server } = await start()
  await dispatch(storeAppUsageData(true))
  consentsOf(server.account('ann')).app_usage_data_playtime_rewards = false
  vi.setSystemTime(Date.now() + DAY)
  await dispatch(storeAppUsageData(true))
  expect(server.calls(UPLOAD)).toHaveLength(1)
})

test('the first "yes" shares the week before it, and the next sign-in of the same person cuts nothing off', async () => {
  const { dispatch, phone, signIn } = await startTestApp({ user: 'ann', os: 'android' })
  const daysRead = () => phone.callsTo('PackageStats.getAllPackageStats')
  await dispatch(getPolicyAuths())
  await dispatch(playtime(true))
  await dispatch(storeAppUsageData(false))
  expect(daysRead()).toEqual([[7]])

  await dispatch(logout({ isUserInitiated: true }))
  await signIn('ann')
  await dispatch(storeAppUsageData(true))
  expect(daysRead()).toEqual([[7], [7]])
})

const [YES, NO] = [true, false]
test.each([
  ['was only declined', [NO, NO], 7],
  ['was withdrawn', [YES, NO], 0],
  ['was withdrawn, then declined again', [YES, NO, NO], 0],
  ['was declined first, and withdrawn later', [NO, YES, NO], 0],
])('a "yes" to what %s (%j) shares %i days before it, also after a restart and a sign-in', async (_, answers, days) => {
  const { dispatch, persistor, phone } = await startTestApp({ user: 'ann', os: 'android' })
  await dispatch(getPolicyAuths())
  for (const answer of answers) await dispatch(playtime(answer))
  await persistor.flush()

  const restarted = await startStore()
  await restarted.dispatch(logout({ isUserInitiated: true }))
  await restarted.signIn('ann')
  await restarted.dispatch(getPolicyAuths())
  await restarted.dispatch(playtime(true))
  await restarted.dispatch(storeAppUsageData(false))
  expect(phone.callsTo('PackageStats.getAllPackageStats')).toEqual([[days]])
})

test('a "no" that may have been a withdrawal, since the consents were not read, counts as one', async () => {
  const { dispatch, phone } = await start()
  await dispatch(playtime(false))
  await dispatch(playtime(true))
  await dispatch(storeAppUsageData(false))
  expect(phone.callsTo('PackageStats.getAllPackageStats')).toEqual([[0]])
})

test('a "no" from another phone may have been a withdrawal, and counts as one', async () => {
  const { dispatch, phone, server } = await startTestApp({ user: 'ann', os: 'android' })
  await dispatch(getPolicyAuths())
  consentsOf(server.account('ann')).app_usage_data_playtime_rewards = false
  await dispatch(getPolicyAuths())
  await dispatch(playtime(true))
  await dispatch(storeAppUsageData(false))
  expect(phone.callsTo('PackageStats.getAllPackageStats')).toEqual([[0]])
})

test('usage from after a "no", or of another person, stays on the phone', async () => {
  const { dispatch, phone, signIn } = await start()
  const daysRead = () => phone.callsTo('PackageStats.getAllPackageStats')
  const daysLater = (days: number) => vi.setSystemTime(Date.now() + days * DAY)
  const changeTo = async (person: 'ann' | 'ben') => {
    await dispatch(logout({ isUserInitiated: true }))
    await signIn(person)
  }
  await dispatch(storeAppUsageData(true))
  await dispatch(playtime(false))
  daysLater(5)
  await changeTo('ann')
  await dispatch(playtime(true))
  await dispatch(storeAppUsageData(true))
  daysLater(2)
  await dispatch(storeAppUsageData(false))
  expect(daysRead()).toEqual([[7], [0], [2]])

  await changeTo('ben')
  daysLater(-2)
  await dispatch(playtime(true))
  await dispatch(storeAppUsageData(false))
  daysLater(3)
  await changeTo('ann')
  await dispatch(storeAppUsageData(false))
  expect(daysRead().slice(3)).toEqual([[0], [0]])
})

test('a run that meets a log-out reads and sends nothing more', async () => {
  const { dispatch, phone, server, state } = await start()
  phone.listen<{ name: string }>('Phone.call', ({ name }) => {
    if (name === 'PackageStats.getAppSetId') queueMicrotask(() => dispatch(logout({ isUserInitiated: true })))
  })
  await dispatch(storeAppUsageData(true))
  await vi.waitFor(() => expect(state().auth.isLoggedIn).toBe(false))
  expect(phone.callsTo('PackageStats.getAllPackageStats')).toEqual([])
  expect(server.calls(UPLOAD)).toEqual([])
  expect(state().appUsage).toMatchObject({ lastFetchDate: null, storeAppUsageRequestStatus: 'NOT_STARTED' })
})

test('an iPhone is asked nothing', async () => {
  const { dispatch, phone } = await startTestApp({ user: 'ann', os: 'ios' })
  await dispatch(storeAppUsageData(false)).unwrap()
  expect(phone.calls.filter(({ name }) => name.startsWith('PackageStats'))).toEqual([])
})
