import { expect, test, vi } from 'vitest'
import { consentsOf } from '../../../server/api/consents'
import { healthOf, linkHealthSource } from '../../../server/api/health'
import { REFUSED_REPEAT } from '../../../server/faults'
import { startStore, startTestApp } from '../../../simulator/startTestApp'
import { pause } from '../../utils/time'
import { logout } from '../auth/authOperations'
import { getPolicyAuths } from '../policyAuthorization/policyAuthorizationOperations'
import { getIsGoogleFitLocallyLinked } from './healthAccessOperations'
import { disconnectAppleHealthKitConnection, disconnectGoogleFitConnection, getHealthSources } from './healthOperations'
import { longPermissionList } from './healthPermissions'
import { healthStatusOf } from './healthPlatforms'
import { linkHealth, paysLinkBonus } from './linkHealth'
import { uploadMetrics } from './uploadMetrics'

const CONNECT = 'POST /health/googlefit/connect'
const UPLOAD = 'POST /health/googlefit/saveMetrics'

test("Apple Health is asked for the cohort's permissions", async () => {
  const { dispatch, state } = await startTestApp({ user: 'ann', os: 'ios' })
  expect(await dispatch(linkHealth('AppleHealth', 'longPermissionList'))).toBe('linked')
  expect(state().health.healthKitPermissions).toEqual(longPermissionList.permissions.read)
})

test('a link uploads the supported metrics in order, past a failed one, with the history that is missing', async () => {
  const { dispatch, server } = await startTestApp({ user: 'ann', os: 'android' })
  const [steps, , workouts] = linkHealthSource(server.account('ann'), 'GoogleFit').healthMetrics
  Object.assign(steps, { historicalPullComplete: true, lastSyncDate: new Date().toISOString() })
  server.next(UPLOAD, 400)

  expect(await dispatch(linkHealth('GoogleFit', 'control'))).toBe('linked')
  expect(server.calls(UPLOAD).map(({ body }) => body)).toMatchObject([
    { healthMetricId: steps.id, isHistoricPull: false },
    { healthMetricId: workouts.id, isHistoricPull: true },
  ])
})

test.each([
  ['was refused', undefined],
  ['cannot be read', 400],
] as const)('a link whose research consent %s asks for no access and saves nothing', async (_, fault) => {
  const { dispatch, server, phone } = await startTestApp({ user: 'ann', os: 'android' })
  if (fault) server.next('GET /policyAuthorization', fault)
  else consentsOf(server.account('ann')).anonymous_research = false
  expect(await dispatch(linkHealth('GoogleFit', 'control'))).toBe('noConsent')
  expect([phone.callsTo('GoogleFit.authorise'), server.calls(CONNECT)]).toEqual([[], []])
})

test('a link does not wait for consents that cannot be read; its uploads do', async () => {
  const { dispatch, persistor, server } = await startTestApp({ user: 'ann', os: 'android' })
  await dispatch(getPolicyAuths())
  await persistor.flush()
  const restarted = await startStore()
  const endOutage = server.always('GET /policyAuthorization', 400)
  expect(await restarted.dispatch(linkHealth('GoogleFit', 'control'))).toBe('linked')
  expect(server.calls(UPLOAD)).toEqual([])
  // The daily sync of a later return to the app does not take their place.
  void restarted.dispatch(uploadMetrics('GoogleFit', []))
  endOutage()
  await restarted.dispatch(getPolicyAuths())
  await expect.poll(() => server.calls(UPLOAD)).toHaveLength(2)
})

test('a link of somebody who was never asked for the research consent works until it is refused', async () => {
  const { dispatch, server, state } = await startTestApp({ user: 'ben', os: 'android' })
  expect(await dispatch(linkHealth('GoogleFit', 'control'))).toBe('linked')
  expect(server.calls(UPLOAD)).toHaveLength(2)
  expect(healthStatusOf(state())).toBe('LINKED')
  consentsOf(server.account('ben')).anonymous_research = false
  await dispatch(getPolicyAuths())
  expect(healthStatusOf(state())).toBe('ERROR')
})

test('a link does not wait for slow uploads, which go on', async () => {
  const { dispatch, server } = await startTestApp({ user: 'ann', os: 'android' })
  const release = server.hold(UPLOAD)
  expect(await dispatch(linkHealth('GoogleFit', 'control'))).toBe('linked')
  expect(server.calls(UPLOAD)).toHaveLength(1)
  release()
  await expect.poll(() => server.calls(UPLOAD)).toHaveLength(2)
})

test.each(['refused', 'failure'])('an access request that ends as "%s" saves no link', async (outcome) => {
  const { dispatch, server, phone } = await startTestApp({ user: 'ann', os: 'android' })
  phone.next('GoogleFit.authorise', outcome)
  expect(await dispatch(linkHealth('GoogleFit', 'control'))).toBe('noAccess')
  expect(server.calls(CONNECT)).toEqual([])
})

test.each([
  [400, 'notSaved', 0],
  [500, 'open', 0],
  ['empty', 'open', 0],
  ['lost', 'linked', 2],
] as const)('a save that ends as %s counts as %s, with %i uploads', async (fault, outcome, uploads) => {
  const { dispatch, server } = await startTestApp({ user: 'ann', os: 'android' })
  server.next(CONNECT, fault)
  expect(await dispatch(linkHealth('GoogleFit', 'control'))).toBe(outcome)
  expect([server.calls(CONNECT).length, server.calls(UPLOAD).length]).toEqual([1, uploads])
})

test.each([
  [400, 'notSaved'],
  [500, 'open'],
  ['lost', 'open'],
] as const)('a re-link whose save ends as %s is never called re-linked', async (fault, outcome) => {
  const { dispatch, server } = await startTestApp({ user: 'ann', os: 'ios' })
  linkHealthSource(server.account('ann'), 'AppleHealth')
  await dispatch(getHealthSources())
  server.next('POST /health/applehealth/connect', fault)
  expect(await dispatch(linkHealth('AppleHealth', 'control'))).toBe(outcome)
  expect(server.calls('POST /Live/health-metrics')).toEqual([])
})

test('the link bonus is not promised again while a lost answer may have earned it', async () => {
  const { dispatch, server, state } = await startTestApp({ user: 'ann', os: 'android' })
  await dispatch(getHealthSources())
  expect(paysLinkBonus(state(), 'GoogleFit')).toBe(true)
  server.next(CONNECT, 'lost')
  server.always('GET /health/sources', 400)
  expect(await dispatch(linkHealth('GoogleFit', 'control'))).toBe('open')
  expect(paysLinkBonus(state(), 'GoogleFit')).toBe(false)
})

test.each([
  ['AppleHealth', 'ios', 'POST /Live/health-metrics', disconnectAppleHealthKitConnection],
  ['GoogleFit', 'android', UPLOAD, disconnectGoogleFitConnection],
] as const)('after an unlink of %s, no further metric goes up', async (type, os, call, unlink) => {
  const { dispatch, server } = await startTestApp({ user: 'ann', os })
  const release = server.hold(call)
  const linking = dispatch(linkHealth(type, 'control'))
  await vi.waitFor(() => expect(server.calls(call)).toHaveLength(1))
  await dispatch(unlink())
  release()
  await linking
  expect(server.calls(call)).toHaveLength(1)
})

test.each([
  ['AppleHealth', 'ios', 'HealthKit.getStepCount', disconnectAppleHealthKitConnection],
  ['GoogleFit', 'android', 'GoogleFit.authorise', disconnectGoogleFitConnection],
] as const)(
  'a repair of %s that still waits for access at the unlink does not link it again',
  async (type, os, access, unlink) => {
    const { dispatch, server, phone, state } = await startTestApp({ user: 'ann', os })
    linkHealthSource(server.account('ann'), type)
    phone.next(access, 'late')
    const linking = dispatch(linkHealth(type, 'control'))
    await vi.waitFor(() => expect(phone.callsTo(access)).toHaveLength(1))
    await dispatch(unlink())
    phone.emit('Phone.lateAnswers')
    expect(await linking).toBe('ended')
    expect(healthOf(server.account('ann')).sources).toMatchObject([{ isDeleted: true }])
    expect(healthStatusOf(state())).toBe('UNLINKED')
  },
)

test('a lost answer of a link that is read only after the unlink does not bring it back', async () => {
  const { dispatch, server, state } = await startTestApp({ user: 'ann', os: 'android' })
  server.next(CONNECT, 'lost')
  const release = server.hold('GET /health/sources')
  const linking = dispatch(linkHealth('GoogleFit', 'control'))
  await vi.waitFor(() => expect(server.calls('GET /health/sources')).toHaveLength(1))
  await dispatch(disconnectGoogleFitConnection())
  release()
  expect(await linking).toBe('ended')
  expect(healthStatusOf(state())).toBe('UNLINKED')
})

test('a link that is made while an unlink is still being sent stays', async () => {
  const { dispatch, server, state } = await startTestApp({ user: 'ann', os: 'android' })
  linkHealthSource(server.account('ann'), 'GoogleFit')
  server.next('POST /health/googlefit/disconnect', 'offline')
  const unlinking = dispatch(disconnectGoogleFitConnection())
  expect(await dispatch(linkHealth('GoogleFit', 'control'))).toBe('linked')
  await unlinking
  expect(healthOf(server.account('ann')).sources).toMatchObject([{ isDeleted: false }])
  expect(healthStatusOf(state())).toBe('LINKED')
})

test('a link that is made while the outcome of an unlink is looked up keeps its access', async () => {
  const { dispatch, server, state } = await startTestApp({ user: 'ann', os: 'android' })
  linkHealthSource(server.account('ann'), 'GoogleFit')
  server.next('POST /health/googlefit/disconnect', REFUSED_REPEAT)
  const release = server.hold('GET /health/sources')
  const unlinking = dispatch(disconnectGoogleFitConnection())
  await vi.waitFor(() => expect(server.calls('GET /health/sources')).toHaveLength(1))
  const linking = dispatch(linkHealth('GoogleFit', 'control'))
  await pause(20)
  release()
  await unlinking
  expect(await linking).toBe('linked')
  expect(await dispatch(getIsGoogleFitLocallyLinked()).unwrap()).toBe(true)
  expect(healthStatusOf(state())).toBe('LINKED')
})

test.each(['before', 'after'])("an access that is granted %s the log-out is not the next person's", async (time) => {
  const { dispatch, signIn, phone } = await startTestApp({ user: 'ann', os: 'android' })
  if (time === 'after') phone.next('GoogleFit.authorise', 'late')
  const linking = dispatch(linkHealth('GoogleFit', 'control'))
  await vi.waitFor(() => expect(phone.callsTo('GoogleFit.authorise')).toHaveLength(1))
  if (time === 'before') await linking
  await dispatch(logout({ isUserInitiated: true }))
  await signIn('ben')
  phone.emit('Phone.lateAnswers')
  await pause(20)
  expect(await dispatch(getIsGoogleFitLocallyLinked()).unwrap()).toBe(false)
})

test('a log-out during the uploads reads no further metric', async () => {
  const { dispatch, server, phone } = await startTestApp({ user: 'ann', os: 'android' })
  const release = server.hold(UPLOAD)
  const linking = dispatch(linkHealth('GoogleFit', 'control'))
  await vi.waitFor(() => expect(server.calls(UPLOAD)).toHaveLength(1))
  await dispatch(logout({ isUserInitiated: true }))
  release()

  expect(await linking).toBe('ended')
  expect(phone.callsTo('GoogleFit.activities')).toEqual([])
})
