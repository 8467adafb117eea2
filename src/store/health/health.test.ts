import { expect, test, vi } from 'vitest'
import { healthOf, linkHealthSource } from '../../../server/api/health'
import type { Fault } from '../../../server/faults'
import { startTestApp } from '../../../simulator/startTestApp'
import type { HealthMetric } from '../../api/records/health'
import { logout } from '../auth/authOperations'
import { getPolicyAuths } from '../policyAuthorization/policyAuthorizationOperations'
import { isOutcomeOpen } from '../sendOnce'
import {
  getIsAppleHealthLocallyLinked,
  getRequiredPermissionsForGoogleFit,
  getRequiredPermissionsForHealthkit,
} from './healthAccessOperations'
import {
  disconnectGoogleFitConnection,
  fetchAndSaveAppleHealthKitMetrics,
  fetchAndSaveGoogleFitMetrics,
  getAppleHealthWeeklyTasks,
  getHealthSources,
  saveAppleHealthKitConnection,
  saveGoogleFitConnection,
} from './healthOperations'
import { getPermissionsForExperimentCohort, GOOGLE_FIT_PERMISSIONS, shortPermissionList } from './healthPermissions'
import { isLinkedOnServer, metricsDueToday, windowOfPull } from './healthRules'

test('Apple Health is linked, each metric goes up once a day, and the week earns one reward', async () => {
  const { dispatch, state, server } = await startTestApp({ user: 'ann', os: 'ios' })
  await dispatch(getPolicyAuths())
  await dispatch(getRequiredPermissionsForHealthkit(shortPermissionList))
  const source = await dispatch(saveAppleHealthKitConnection()).unwrap()
  expect(state().health).toMatchObject({ appleHealthkitLocallyLinked: true, sources: [{ source: 'AppleHealth' }] })

  for (const healthMetric of metricsDueToday(source)) {
    await dispatch(fetchAndSaveAppleHealthKitMetrics({ healthMetric, isHistoricalPull: true })).unwrap()
  }
  // Steps, energy, workouts, insulin, the latest weight and height, blood pressure, food.
  const counts = server.calls('POST /Live/health-metrics').map(({ body }) => (body.metrics as unknown[]).length)
  expect(counts).toEqual([31, 31, 0, 0, 1, 1, 0, 31])

  const [synced] = await dispatch(getHealthSources()).unwrap()
  expect(metricsDueToday(synced)).toEqual([])
  expect(await dispatch(getAppleHealthWeeklyTasks({ limit: 10, page: 1 })).unwrap()).toHaveLength(1)

  await dispatch(logout({ isUserInitiated: true }))
  expect(state().health).toMatchObject({ appleHealthkitLocallyLinked: false, sources: [] })
})

test.each([
  ['no steps yesterday', 'ios', 'noSteps', '[Healthkit] Healthkit not locally linked'],
  ['a failing HealthKit', 'ios', 'failure', '[Healthkit] Healthkit local link check failed'],
  ['an Android phone', 'android', 'steps', '[Healthkit] Healthkit not locally linked'],
] as const)('%s reads as not linked', async (_, os, outcome, event) => {
  const { dispatch, state, phone } = await startTestApp({ user: 'ann', os })
  await dispatch(getRequiredPermissionsForHealthkit(shortPermissionList))
  phone.next('HealthKit.getStepCount', outcome)
  await dispatch(getIsAppleHealthLocallyLinked()).unwrap()
  expect(state().health.appleHealthkitLocallyLinked).toBe(false)
  expect(phone.events(event)).toHaveLength(1)
})

test('a log-out while health calls run is tracked as no failure', async () => {
  const { dispatch, server, phone } = await startTestApp({ user: 'ann', os: 'ios' })
  phone.next('HealthKit.getStepCount', 'late')
  const release = server.hold('GET /health/sources')
  const calls = [dispatch(getIsAppleHealthLocallyLinked()), dispatch(getHealthSources())]
  await vi.waitFor(() => expect(server.calls('GET /health/sources')).toHaveLength(1))
  await dispatch(logout({ isUserInitiated: true }))
  release()
  await Promise.all(calls)
  expect(phone.events('[Healthkit] Healthkit local link check failed')).toEqual([])
  expect(phone.events('[Healthkit] Healthkit get sources error')).toEqual([])
})

async function withGoogleFit() {
  const app = await startTestApp({ user: 'ann', os: 'android' })
  await app.dispatch(getPolicyAuths())
  await app.dispatch(getRequiredPermissionsForGoogleFit(GOOGLE_FIT_PERMISSIONS))
  return { ...app, source: await app.dispatch(saveGoogleFitConnection()).unwrap() }
}

test('Google Fit uploads known workouts only, and nothing for a metric that cannot be read', async () => {
  const { dispatch, server, phone, source } = await withGoogleFit()
  phone.next('GoogleFit.dailySteps', 'failure')
  const endings = []
  for (const healthMetric of metricsDueToday(source)) {
    const { meta } = await dispatch(fetchAndSaveGoogleFitMetrics({ healthMetric, isHistoricalPull: false }))
    endings.push(meta.requestStatus)
  }
  expect(endings).toEqual(['rejected', 'fulfilled'])
  expect(server.calls('POST /health/googlefit/saveMetrics').map(({ body }) => body.metrics)).toMatchObject([
    Array(31).fill({ activityName: 'walking', startDate: expect.stringMatching(/Z$/) }),
  ])
  expect(phone.events('[GoogleFit] GoogleFit metric retrieval failed')).toMatchObject([{ isHistoricalPull: false }])

  const [synced] = await dispatch(getHealthSources()).unwrap()
  expect(metricsDueToday(synced)).toMatchObject([{ metric: 'StepCount' }])
})

test('a read that never answers fails after a minute', async () => {
  const { dispatch, phone, source } = await withGoogleFit()
  phone.next('GoogleFit.dailySteps', 'silence')
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout'] })
  const upload = dispatch(
    fetchAndSaveGoogleFitMetrics({ healthMetric: source.healthMetrics[0], isHistoricalPull: true }),
  )
  await vi.advanceTimersByTimeAsync(60_000)
  vi.useRealTimers()
  expect((await upload).meta.requestStatus).toBe('rejected')
})

test.each<[Fault, Fault | undefined, string]>([
  ['lost', undefined, 'unlinked'],
  [503, undefined, 'failed'],
  ['lost', 400, 'open'],
])('an unlink that ends with %j counts as failed only while the link is still there', async (fault, ofList, end) => {
  const { dispatch, server, state } = await startTestApp({ user: 'ann', os: 'android' })
  linkHealthSource(server.account('ann'), 'GoogleFit')
  await dispatch(getHealthSources())
  server.always('POST /health/googlefit/disconnect', fault)
  if (ofList) server.always('GET /health/sources', ofList)

  const outcome = await dispatch(disconnectGoogleFitConnection())
  expect('error' in outcome ? (isOutcomeOpen(outcome.error) ? 'open' : 'failed') : 'unlinked').toBe(end)
  expect(isLinkedOnServer(state().health.sources)).toBe(end !== 'unlinked')
})

test('a lost unlink has failed while the link is there, whatever earlier links the server lists', async () => {
  const { dispatch, server } = await startTestApp({ user: 'eve', os: 'android' })
  const { sources } = healthOf(server.account('eve'))
  sources.unshift({ ...sources[1], id: 1, isDeleted: true })
  server.always('POST /health/googlefit/disconnect', 503)
  expect((await dispatch(disconnectGoogleFitConnection())).meta.requestStatus).toBe('rejected')
})

test('Google Fit is given up on the phone only after the server has agreed', async () => {
  const { dispatch, state, server, phone } = await withGoogleFit()
  server.next('POST /health/googlefit/disconnect', 400)
  await dispatch(disconnectGoogleFitConnection())
  expect(phone.callsTo('GoogleFit.disconnect')).toEqual([])
  expect(state().health.googleFitLocallyLinked).toBe(true)

  await dispatch(disconnectGoogleFitConnection())
  expect(phone.callsTo('GoogleFit.disconnect')).toHaveLength(1)
  expect(state().health).toMatchObject({
    googleFitLocallyLinked: false,
    googleFitPermissions: [],
    sources: [{ isDeleted: true }],
  })
})

const local = (time: string) => new Date(time).toISOString()

test.each([
  ['Weight', local('2026-05-18T14:05'), false, '2026-05-18T00:00'],
  ['Height', local('2026-05-18T14:05'), false, '2026-05-18T14:05'],
  ['Height', local('2026-05-18T14:05'), true, '2026-04-20T00:00'],
  ['StepCount', undefined, false, '2026-04-20T00:00'],
  ['StepCount', local('2026-05-23T14:05'), false, '2026-05-20T00:00'],
])('%s, last synced %s, historical %s, is read from %s', (metric, lastSyncDate, isHistorical, start) => {
  vi.setSystemTime(new Date('2026-05-20T09:00'))
  expect(windowOfPull({ metric, lastSyncDate, lookbackDays: 30 } as HealthMetric, isHistorical)).toEqual({
    startDate: local(start),
    endDate: local('2026-05-20T23:59:59.999'),
  })
})

test('each larger set of permissions holds the one before it; an unknown cohort asks for the least', () => {
  const cohorts = ['control', 'longPermissionList', 'allAvailablePermissions']
  const [short, long, all] = cohorts.map((cohort) => getPermissionsForExperimentCohort(cohort).permissions.read)
  expect([short.length, long.length, all.length]).toEqual([18, 37, 87])
  expect(long).toEqual(expect.arrayContaining(short))
  expect(all).toEqual(expect.arrayContaining(long))
})
