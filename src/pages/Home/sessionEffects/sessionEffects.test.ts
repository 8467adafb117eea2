import { expect, test, vi } from 'vitest'
import { daysAgo } from '../../../../server/accounts'
import { consentsOf } from '../../../../server/api/consents'
import { linkHealthSource } from '../../../../server/api/health'
import { inboxesOf } from '../../../../server/api/linking'
import { heldInboxes } from '../../../../simulator/modules/microblink'
import { startTestApp } from '../../../../simulator/startTestApp'
import { logout } from '../../../store/auth/authOperations'
import { updateExperimentV2 } from '../../../store/experiment/experimentSection'
import { getRequiredPermissionsForHealthkit } from '../../../store/health/healthAccessOperations'
import { shortPermissionList } from '../../../store/health/healthPermissions'
import { unlinkHealth } from '../../../store/health/unlinkHealth'
import { createPolicyAuth, getPolicyAuths } from '../../../store/policyAuthorization/policyAuthorizationOperations'
import type { OS } from '../../../utils/platform'
import { refreshBankFees } from './bankFees'
import { syncAppleHealthKit } from './healthSync'
import { createSessionEffects } from './sessionEffects'
import { askAttPermission } from './trackingPermission'

const APPLE_UPLOAD = 'POST /Live/health-metrics'

async function startHome(os: OS) {
  const app = await startTestApp({ user: 'ann', os })
  const turnOn = (experimentName: string) => app.dispatch(updateExperimentV2({ experimentName, name: 'test' }))
  return { ...app, turnOn, ann: app.server.account('ann'), work: createSessionEffects(app.dispatch) }
}

async function startWithAppleHealth() {
  const home = await startHome('ios')
  home.turnOn('HEALTH_KIT_EXPERIMENT')
  await home.dispatch(getRequiredPermissionsForHealthkit(shortPermissionList))
  return { ...home, source: linkHealthSource(home.ann, 'AppleHealth') }
}

test('health metrics go up once a day, however many returns overlap, and a failed one is made up for', async () => {
  const { work, server } = await startWithAppleHealth()
  server.next(APPLE_UPLOAD, 400)

  await Promise.all([work.syncAppleHealthKit(), work.onForeground(), work.onForeground()])
  expect(server.calls('GET /health/sources')).toHaveLength(1)
  expect(server.calls(APPLE_UPLOAD)).toHaveLength(8)

  await work.onForeground()
  const [failed, ...others] = server.calls(APPLE_UPLOAD).map(({ body }) => body.healthMetricId)
  expect(others.slice(7)).toEqual([failed])
})

type HealthHome = Awaited<ReturnType<typeof startWithAppleHealth>>

test.each<[string, (home: HealthHome) => unknown]>([
  ['the source was removed', ({ source }) => (source.isDeleted = true)],
  [
    "the phone's clock is slow, and the server has synced later days",
    ({ source }) => source.healthMetrics.forEach((metric) => (metric.lastSyncDate = daysAgo(-3))),
  ],
  ['this phone has no access', ({ phone }) => phone.memory('healthKitAllowed', false).set(false)],
  ['the research consent was withdrawn', ({ ann }) => (consentsOf(ann).anonymous_research = false)],
  ['the sources cannot be read', ({ server }) => server.next('GET /health/sources', 400)],
  [
    'the experiment is off',
    ({ dispatch }) => dispatch(updateExperimentV2({ experimentName: 'HEALTH_KIT_EXPERIMENT', name: 'control' })),
  ],
])('no health data goes up when %s', async (_, arrange) => {
  const home = await startWithAppleHealth()
  arrange(home)
  await home.work.onForeground()
  expect(home.server.calls(APPLE_UPLOAD)).toEqual([])
})

test('health data waits until the research consent can be read', async () => {
  const { work, server, dispatch } = await startWithAppleHealth()
  for (let reads = 0; reads < 2; reads++) server.next('GET /policyAuthorization', 400)
  const syncing = work.syncAppleHealthKit()
  await expect.poll(() => server.calls('GET /policyAuthorization')).toHaveLength(2)
  expect(server.calls(APPLE_UPLOAD)).toEqual([])

  await dispatch(getPolicyAuths())
  await syncing
  expect(server.calls(APPLE_UPLOAD)).toHaveLength(8)
})

test('health data that waits for the consent goes up once, although a later return has begun another sync', async () => {
  const { server, dispatch, source } = await startWithAppleHealth()
  const endOutage = server.always('GET /policyAuthorization', 400)
  const syncs = [dispatch(syncAppleHealthKit()), dispatch(syncAppleHealthKit())]
  // Each sync asks for the consents, and again when it has to wait for them.
  await expect.poll(() => server.calls('GET /policyAuthorization')).toHaveLength(4)
  endOutage()
  await dispatch(getPolicyAuths())
  await Promise.all(syncs)
  expect(server.calls(APPLE_UPLOAD)).toHaveLength(source.healthMetrics.length)
})

test('a log-out ends the health sync after the upload under way', async () => {
  const { work, server, dispatch, state } = await startWithAppleHealth()
  server.hold(APPLE_UPLOAD)
  const syncing = work.syncAppleHealthKit()
  await vi.waitFor(() => expect(server.calls(APPLE_UPLOAD)).toHaveLength(1))

  await dispatch(logout({ isUserInitiated: true }))
  await syncing
  expect(server.calls(APPLE_UPLOAD)).toHaveLength(1)
  expect(state().auth.isLoggedIn).toBe(false)
})

test('Google Fit asks for access at the start, never at a return', async () => {
  const { work, server, phone, ann, turnOn } = await startHome('android')
  turnOn('GOOGLE_FIT_EXPERIMENT')
  linkHealthSource(ann, 'GoogleFit')

  await work.onForeground()
  expect(phone.callsTo('GoogleFit.authorise')).toEqual([])
  expect(server.calls('POST /health/googlefit/saveMetrics')).toEqual([])

  await work.syncGoogleFit({ requestPermissions: true })
  expect(server.calls('POST /health/googlefit/saveMetrics')).toHaveLength(2)
})

test('whoever has switched Google Fit off is not asked for access again, even if the server still lists it', async () => {
  const { work, server, phone, ann, turnOn, dispatch } = await startHome('android')
  turnOn('GOOGLE_FIT_EXPERIMENT')
  linkHealthSource(ann, 'GoogleFit')
  server.next('POST /health/googlefit/disconnect', 400)
  await dispatch(unlinkHealth())
  await work.syncGoogleFit({ requestPermissions: true })
  expect(phone.callsTo('GoogleFit.authorise')).toEqual([])
})

test.each([
  ['ios', 'ready', [{ email: 'due@example.com', lookbackDays: 9 }]],
  ['android', 'ready', [{ email: 'due@example.com', lookbackDays: 9 }]],
  ['android', 'failure', []],
] as const)('a return on %s with Microblink %s scrapes only due inboxes of this phone, once', async (os, sdk, jobs) => {
  const { work, server, phone, ann } = await startHome(os)
  const link = { shouldRelink: false, isPendingSync: false, historicalPullComplete: true, lookbackDays: 9 }
  inboxesOf(ann).links.push(
    { ...link, id: 1, email: 'due@example.com', createJob: true },
    { ...link, id: 2, email: 'done@example.com', createJob: false },
    { ...link, id: 3, email: 'elsewhere@example.com', createJob: true },
  )
  for (const email of ['due@example.com', 'done@example.com']) heldInboxes(phone).add(email)
  phone.always('Microblink.initialize', sdk)

  await Promise.all([work.onForeground(), work.onForeground()])
  expect(server.calls('POST /email/job').map(({ body }) => body)).toMatchObject(jobs)
  expect(server.calls('GET /spotlightFeatures')).toHaveLength(1)
})

test.each([
  ['android', true, 'active', 1],
  ['android', false, 'active', 0],
  ['android', true, 'background', 0],
  ['ios', true, 'active', 0],
] as const)('on %s with consent %s while %s, app usage goes up %i times', async (os, authorized, appState, times) => {
  const { work, server, phone, dispatch } = await startHome(os)
  await dispatch(createPolicyAuth({ policyName: 'app_usage_data_playtime_rewards', authorized }))
  phone.setAppState(appState)

  await Promise.all([work.uploadAppUsage(), work.onForeground()])
  expect(server.calls('POST /appUsageNew').map(({ query }) => query.queue)).toEqual(Array(times).fill('true'))
})

test.each([
  ['a refusal just now', 'denied', 'blocked', ['personalized_ads', 'precise_geo_data']],
  ['an earlier refusal', 'blocked', 'blocked', []],
  ['a grant', 'denied', 'granted', []],
] as const)('tracking: %s', async (_, before, permission, withdrawn) => {
  const { dispatch, server, phone } = await startTestApp({ user: 'ann', permissions: { tracking: before } })
  phone.next('Tracking.requestTracking', permission)

  await dispatch(askAttPermission())
  const decisions = server.calls('POST /policyAuthorization').map(({ body }) => body)
  expect(decisions).toEqual(withdrawn.map((policyName) => ({ policyName, authorized: false })))
  expect(phone.events('ATT Permission Status')).toMatchObject([{ permission }])
})

test.each([
  ['never', null, 'Fetching Fees', {}, 1],
  ['2 days ago', daysAgo(2.5), 'Not Eligible to fetch bank fees', { daysElapsed: 2 }, 0],
  ['3 days ago', daysAgo(3.1), 'Fetching Fees', { daysElapsed: 3 }, 1],
  ['under a clock that ran ahead', daysAgo(-400), 'Fetching Fees', {}, 1],
])('bank fees last fetched %s', async (_, lastFetchDate, event, properties, fetches) => {
  const { dispatch, server, phone } = await startTestApp({ user: 'ann' })
  await dispatch(refreshBankFees(lastFetchDate))
  expect(phone.events(`[Bank Fees] ${event}`)).toMatchObject([properties])
  expect(server.calls('GET /bankFee/summary')).toHaveLength(fetches)
})
