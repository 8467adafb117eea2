import { expect, onTestFinished, test, vi } from 'vitest'
import { heldConnections } from '../../../../simulator/partners/rover'
import { startTestApp } from '../../../../simulator/startTestApp'
import { setupRoverBackgroundCollection } from '../../../background/roverBackgroundCollection'
import { onFlash } from '../../../utils/flash'
import { endUserSession } from '../../../utils/sameUser'
import { MINUTE, pause } from '../../../utils/time'
import { logout } from '../../auth/authOperations'
import { hasEarnedWeeklyBonuses } from '../linkedAccountOperations'
import { roverDidError, roverLoginSuccess, roverUnlinkSuccess } from '../linkedAccountSection'
import type { ShowWaiting } from '../runOutcome'
import { createDelegateInstance, merchantOf } from './roverDelegate'
import { roverLogin, roverLogout } from './roverLogin'
import { autoRoverCollect } from './roverOperations'
import { configureRover, logoutAll } from './roverSession'
import { roverManualSync, roverSync } from './roverSync'

const retailer = 'door_dash'
const REPAIR = 'POST /retailer-error-earnings/:retailer/weekly'
const connection = { merchantId: 504, account: 'ann', password: 'secret' }

async function start(experiments = {}) {
  const app = await startTestApp({ user: 'ann', experiments })
  await app.dispatch(configureRover())
  await app.dispatch(hasEarnedWeeklyBonuses())
  const record = () => app.state().linkedAccount.roverLinkedRetailers[retailer]!
  const showWaiting = vi.fn<ShowWaiting>()
  const outcome = () => showWaiting.mock.lastCall![1]
  return {
    ...app,
    record,
    showWaiting,
    outcome,
    login: () => app.dispatch(roverLogin(record(), undefined, showWaiting)),
    manualSync: () => app.dispatch(roverManualSync(record(), new Date().toISOString(), showWaiting)).then(outcome),
    markLinked: () => app.dispatch(roverLoginSuccess({ retailer, account: 'ann' })),
  }
}

test('a login links the retailer and uploads its receipts; the next start keeps the link', async () => {
  const { login, record, showWaiting, outcome, dispatch, server, phone } = await start()
  await login()
  await expect.poll(() => record().furthestBack).toBeDefined()
  endUserSession()
  await dispatch(configureRover())

  expect(showWaiting.mock.lastCall![0]).toEqual({ retailer, reward: 0 })
  expect(await outcome()).toEqual({ end: 'succeeded' })
  expect(record()).toMatchObject({ status: 'LINKED', merchantId: 504, finishedSmoothHistorical: true })
  expect(record()).not.toHaveProperty('logoDark')
  expect(server.calls('POST /Live/rover-collect')).toMatchObject([{ body: { retailerName: retailer, userId: 1001 } }])
  expect(phone.setup.keychain.getItem('doordash_1001')).toContain('simulated-password')
  expect(JSON.stringify(phone.calls)).not.toContain('simulated-password')
})

test.each([
  { outcome: 'cancelled', cohort: 'control', event: 'Rover Collect Cancelled', status: 'LINKED' },
  { outcome: 'error', cohort: 'control', event: 'Rover Login and Collect Error', status: 'ERROR' },
  { outcome: 'error', cohort: 'on', event: 'Rover Login and Collect Error', status: 'LINKED' },
  { outcome: 'interactionRequired', cohort: 'on', event: 'Rover User Facing Error', status: 'ERROR' },
])(
  'a login that ends with $outcome leaves it $status with selective errors $cohort',
  async ({ outcome, cohort, event, status }) => {
    const { login, record, outcome: ended, dispatch, phone } = await start({ ROVER_ERROR_HANDLING_SELECTIVE: cohort })
    dispatch(roverLoginSuccess({ retailer, account: 'ann' }))
    phone.next('Rover.collect', outcome)
    await login()
    await expect.poll(() => phone.events(event)).toHaveLength(1)
    expect(record().status).toBe(status)
    expect(await ended()).toEqual({ end: outcome === 'cancelled' ? 'cancelled' : 'failed' })
  },
)

test('a login that ends after the log-out brings nothing back', async () => {
  const { login, dispatch, state, server, phone } = await start()
  await login()
  await dispatch(logout({ isUserInitiated: true }))
  await expect.poll(() => phone.callsTo('Rover.remove')).toHaveLength(1)
  expect(heldConnections(phone).get()).toEqual([])
  expect(state().linkedAccount.roverLinkedRetailers).toEqual({})
  expect(server.calls('POST /receipts/accountLink')).toEqual([])
})

test.each([
  { calls: ['connections'], end: 'failed' },
  { calls: ['collect'], end: 'succeeded' },
  { calls: ['collect', 'collect'], end: 'failed' },
])('a login whose $calls fail has $end', async ({ calls, end }) => {
  const { login, outcome, phone } = await start()
  for (const call of calls) phone.next(`Rover.${call}`, 'failure')
  await login()
  expect(await outcome()).toEqual({ end })
})

test('who has closed the sign-in of a shop can open it again', async () => {
  const { login, outcome, phone } = await start()
  phone.next('Rover.collect', 'cancelled')
  await login()
  expect(await outcome()).toEqual({ end: 'cancelled' })
  vi.setSystemTime(Date.now() + 4500)
  await login()
  expect(await outcome()).toEqual({ end: 'succeeded' })
})

test('a login that Rover never answers fails after 20 minutes', async () => {
  const { login, outcome, phone } = await start()
  phone.next('Rover.connections', 'silence')
  vi.useFakeTimers()
  void login()
  const onEnd = vi.fn()
  void outcome().then(onEnd)
  await vi.advanceTimersByTimeAsync(20 * MINUTE - 1)
  expect(onEnd).not.toHaveBeenCalled()
  await vi.advanceTimersByTimeAsync(1)
  expect(onEnd).toHaveBeenCalledWith({ end: 'failed' })
})

test('a login event that Rover repeats is reported and rewarded once', async () => {
  const { dispatch, record, markLinked, server } = await start()
  markLinked()
  dispatch(roverDidError({ retailer }))
  const merchant = merchantOf(record())!
  const delegate = dispatch(createDelegateInstance(merchant, { previousStatus: 'ERROR', settle() {} }))
  for (let times = 0; times < 2; times++)
    delegate.roverAccountDidLogin('session', undefined, 'ann', 'secret', '', () => {})
  await expect.poll(() => server.calls(REPAIR)).not.toEqual([])
  await pause(50)
  expect([REPAIR, 'POST /receipts/accountLink'].map((call) => server.calls(call).length)).toEqual([1, 1])
})

test('a sync that finds Rover not ready leaves the link alone, and the next one configures again', async () => {
  const { dispatch, record, markLinked, phone } = await start()
  markLinked()
  endUserSession()
  phone.next('Rover.configure', 'failure')
  await dispatch(roverSync(record(), 10))
  expect(record().status).toBe('LINKED')
  expect(phone.callsTo('Rover.collect')).toEqual([])

  await Promise.all([dispatch(roverSync(record(), 10)), dispatch(configureRover())])
  await expect.poll(() => record().finishedSmoothHistorical).toBe(true)
  expect(phone.callsTo('Rover.configure')).toHaveLength(3)
  expect(phone.callsTo('Rover.collect')).toMatchObject([[{ account: 'ann', allowUserInteractionRequired: false }, {}]])
})

test.each([
  { cohort: 'control', status: 'ERROR', fallbacks: 0 },
  { cohort: 'test', status: 'LINKED', fallbacks: 1 },
])('a sync that Rover refuses once leaves it $status with the coordinator in $cohort', async ({ cohort, ...after }) => {
  const { dispatch, record, markLinked, phone } = await start({ ROVER_COORDINATOR_TEST: cohort })
  markLinked()
  phone.next('Rover.collect', 'failure')
  await dispatch(roverSync(record(), 10))
  expect({ status: record().status, fallbacks: phone.events('Rover Coordinator Fallback').length }).toEqual(after)
})

test('a manual sync posts once and ends with the points that the server gave, or with its failure', async () => {
  const { manualSync, markLinked, record, server } = await start()
  markLinked()
  expect(await manualSync()).toEqual({ end: 'succeeded', pointsAwarded: 5 })
  expect(await manualSync()).toEqual({ end: 'succeeded', pointsAwarded: 0 })
  expect(server.calls('POST /rover/collect')).toHaveLength(2)

  server.next('POST /rover/collect', 400)
  expect(await manualSync()).toEqual({ end: 'failed' })
  expect(record()).toMatchObject({ status: 'ERROR', isManualSyncing: false })
})

test('a manual sync whose answer is lost has not failed, and is paid once', async () => {
  const { manualSync, markLinked, record, server, state } = await start()
  markLinked()
  server.always('POST /rover/collect', 'lost')
  expect(await manualSync()).toEqual({ end: 'succeeded', pointsAwarded: 5 })
  expect(await manualSync()).toEqual({ end: 'abandoned' })
  expect(state().modal).toMatchObject({ id: 'OutcomeOpen' })
  expect(record()).toMatchObject({ status: 'LINKED', isManualSyncing: false })
})

test('a manual sync that the server refuses after an unlink leaves nothing to repair', async () => {
  const { manualSync, markLinked, record, dispatch, server } = await start()
  markLinked()
  server.next('POST /rover/collect', 400)
  const refuse = server.hold('POST /rover/collect')
  const syncing = manualSync()
  await expect.poll(() => server.calls('POST /rover/collect')).toHaveLength(1)
  dispatch(roverUnlinkSuccess({ retailer }))
  refuse()
  expect(await syncing).toEqual({ end: 'abandoned' })
  expect(record()).toMatchObject({ status: 'UNLINKED', isManualSyncing: false })
})

test.each([
  ['error', 'failed'],
  ['cancelled', 'cancelled'],
])('a manual sync that ends with %s is posted, but not called done', async (outcome, end) => {
  const { manualSync, markLinked, server, phone } = await start()
  markLinked()
  phone.next('Rover.collect', outcome)
  expect(await manualSync()).toEqual({ end })
  await expect.poll(() => server.calls('POST /rover/collect')).toMatchObject([{ body: { receipts: [] } }])
})

test('a collection that goes on after an unlink takes no receipts and leaves nothing to repair', async () => {
  const { dispatch, record, markLinked, phone } = await start()
  const delegate = dispatch(createDelegateInstance(merchantOf(record())!, { settle() {} }))
  delegate.roverAccountDidLogin('s', undefined, 'ann', '', '', () => {})
  await dispatch(roverLogout(record()))
  delegate.roverDidCollect('s', [{ date: '2025-01-01' }])
  delegate.roverDidFinish('s', 'The account was removed')
  expect(record().status).toBe('UNLINKED')

  markLinked()
  delegate.roverDidFinish('s', 'User interaction required')
  expect(record().status).toBe('LINKED')
  expect(phone.events('Rover Collect Result')).toEqual([])
})

test('a manual sync that goes on after an unlink brings neither the account nor the link back', async () => {
  const { manualSync, markLinked, record, dispatch, server, phone } = await start()
  markLinked()
  phone.next('Rover.collect', 'collected')
  const syncing = manualSync()
  await expect.poll(() => phone.callsTo('Rover.collect')).toHaveLength(1)
  dispatch(roverUnlinkSuccess({ retailer }))
  expect(await syncing).toEqual({ end: 'abandoned' })
  await expect.poll(() => heldConnections(phone).get()).toEqual([])
  expect([record().status, server.calls('POST /rover/collect')]).toEqual(['UNLINKED', []])
})

test('an unlink that Rover refuses is not called done, and is said', async () => {
  const onFailure = vi.fn()
  onTestFinished(onFlash(onFailure))
  const { dispatch, record, markLinked, phone } = await start()
  markLinked()
  heldConnections(phone).set([connection, { ...connection, account: 'Ann' }])
  phone.next('Rover.remove', 'failure')
  expect(await dispatch(roverLogout(record()))).toBe(false)
  expect(record().status).toBe('ERROR')

  expect(await dispatch(roverLogout(record()))).toBe(true)
  expect(record().status).toBe('UNLINKED')
  await expect.poll(() => heldConnections(phone).get()).toEqual([])
  expect(onFailure).toHaveBeenCalledTimes(1)
})

test('batches move the marks only outwards, but back from a day that the clock has not reached', async () => {
  const { dispatch, record, markLinked } = await start()
  markLinked()
  await dispatch(autoRoverCollect({ retailer, receipts: [], date: '2999-01-01' }))
  for (const date of ['2025-02-01', '2025-03-01', '2025-01-01', '2025-02-15'])
    await dispatch(autoRoverCollect({ retailer, receipts: [], date }))
  expect(record()).toMatchObject({ lastRefreshDate: '2025-03-01', furthestBack: '2025-01-01' })
})

test('logging out removes every account, also when one removal fails', async () => {
  const { phone, dispatch } = await start()
  heldConnections(phone).set([connection, { ...connection, merchantId: 101 }])
  phone.next('Rover.remove', 'failure')
  await dispatch(logoutAll())
  expect(heldConnections(phone).get()).toEqual([connection])
  expect(phone.events('Rover Logout All Error')).toHaveLength(1)
})

test('a background session uploads what it collects and marks an account that needs its user', async () => {
  const { store, persistor, dispatch, record, markLinked, server, phone } = await start()
  markLinked()
  dispatch(roverLoginSuccess({ retailer: 'walmart', account: 'ann' }))
  const afterClockWasAhead = { ...connection, fromDate: '2999-01-01T00:00:00Z' }
  heldConnections(phone).set([afterClockWasAhead, { ...connection, merchantId: 101 }])
  setupRoverBackgroundCollection(store, persistor)
  phone.next('Rover.collect', 'interactionRequired')
  phone.emit('Rover.backgroundSessionStarts')

  await expect.poll(() => phone.events('[Background] Rover Receipt Processing Success')).toHaveLength(1)
  expect(server.calls('POST /Live/rover-collect')).toMatchObject([{ body: { retailerName: 'walmart', userId: 1001 } }])
  expect(record().status).toBe('ERROR')
  expect(phone.callsTo('Rover.collect')[0][0]).toMatchObject({
    userId: '1001',
    allowUserInteractionRequired: false,
    fromDate: expect.stringMatching(/^20.*:\d\dZ$/),
  })
})

test('after an unlink no background collection takes receipts, and the account is removed again', async () => {
  const { store, persistor, dispatch, record, markLinked, server, phone } = await start()
  const expectEvents = (name: string, count: number) =>
    expect.poll(() => phone.events(`[Background] Rover ${name}`)).toHaveLength(count)
  markLinked()
  setupRoverBackgroundCollection(store, persistor)
  heldConnections(phone).set([{ ...connection, fromDate: '2020-01-01T00:00:00Z' }])
  phone.next('Rover.collect', 'historyStepwise')
  phone.emit('Rover.backgroundSessionStarts')
  await expectEvents('Receipt Processing Success', 1)

  await dispatch(roverLogout(record()))
  phone.emit('Rover.nextBatch')
  await expectEvents('Receipts Collected', 2)
  phone.emit('Rover.backgroundSessionStarts', { retailers: [retailer] })
  await expect.poll(() => heldConnections(phone).get()).toEqual([])
  expect(record().status).toBe('UNLINKED')
  expect(server.calls('POST /Live/rover-collect')).toHaveLength(1)
})

test('with the coordinator, a background session falls back once, and the next one waits for the cooldown', async () => {
  const { store, persistor, markLinked, phone } = await start({ ROVER_COORDINATOR_TEST: 'test' })
  markLinked()
  heldConnections(phone).set([connection])
  setupRoverBackgroundCollection(store, persistor)
  phone.next('Rover.collect', 'failure')
  for (const count of [1, 2]) {
    phone.emit('Rover.backgroundSessionStarts')
    await expect.poll(() => phone.events('[Background] Rover Collection Scheduled')).toHaveLength(count)
  }
  expect(phone.events('[Background] Coordinator Fallback')).toMatchObject([{ retailer, error: 'Rover.collect failed' }])
  expect(phone.callsTo('Rover.collect')).toHaveLength(2)
})
