import { expect, test, vi } from 'vitest'
import { retailersOf } from '../../../../server/api/receipts'
import { heldConnections } from '../../../../simulator/partners/rover'
import { startTestApp } from '../../../../simulator/startTestApp'
import type { RoverCollectOptions } from '../../../native/Rover'
import { endUserSession } from '../../../utils/sameUser'
import { DAY, MINUTE } from '../../../utils/time'
import { roverLoginSuccess, roverUnlinkSuccess } from '../linkedAccountSection'
import { configureRover } from '../rover/roverSession'
import { clearBackfillState, getBackfillState } from './backfillState'
import { RoverBackfillManager, runRoverBackfill } from './RoverBackfillManager'

const UPLOAD = 'POST /Live/rover-collect'
const KEY = 'rover_amazon_backfill_1001'
const CUTOFF = '2100-01-01'
const ago = (ms: number) => new Date(Date.now() - ms).toISOString()

async function start({ name = 'test', value = {}, experiments = {} } = {}) {
  const ROVER_BACKFILL = { name, value: { retailer: 'amazon', cutoffDate: CUTOFF, ...value } }
  const app = await startTestApp({ user: 'ann', experiments: { ROVER_BACKFILL, ...experiments } })
  const { dispatch, phone, server } = app
  await dispatch(configureRover())
  heldConnections(phone).set([{ merchantId: 200087, account: 'ann', password: 'secret' }])
  dispatch(roverLoginSuccess({ retailer: 'amazon', account: 'ann' }))
  const stored = () => getBackfillState('1001', 'amazon')
  return {
    ...app,
    stored,
    run: (manager = new RoverBackfillManager()) => dispatch(runRoverBackfill(manager)),
    keep: (state: unknown) =>
      phone.setup.keychain.setItem(KEY, typeof state === 'string' ? state : JSON.stringify(state)),
    expectStatus: (status: string) => expect.poll(async () => (await stored())?.status).toBe(status),
    uploads: () => retailersOf(server.account('ann')).uploads,
    /** How far back each collection reached. */
    lookbacks: () =>
      phone
        .callsTo('Rover.collect')
        .map(([options]) => Math.round((Date.now() - Date.parse((options as RoverCollectOptions).fromDate)) / DAY)),
  }
}

const progress = { lastCollectedReceiptDate: ago(100 * DAY), experimentCutoffDate: CUTOFF }
const oldCampaign = { ...progress, experimentCutoffDate: '2099-01-01' }

test.each([
  { what: 'no record', days: [1460] },
  { what: 'a run of 9 minutes', state: { status: 'processing', timestamp: ago(9 * MINUTE), ...progress }, days: [] },
  {
    what: 'a run of 11 minutes',
    state: { status: 'processing', timestamp: ago(11 * MINUTE), ...progress },
    days: [100],
  },
  { what: 'a run of tomorrow', state: { status: 'processing', timestamp: ago(-DAY), ...progress }, days: [100] },
  {
    what: 'a run of another campaign',
    state: { status: 'processing', timestamp: ago(DAY), ...oldCampaign },
    days: [1460],
  },
  {
    what: 'a run of the same account',
    state: { status: 'processing', timestamp: ago(DAY), ...progress, account: 'Ann' },
    days: [100],
  },
  {
    what: "a run of the shop's earlier account",
    state: { status: 'processing', timestamp: ago(DAY), ...progress, account: 'bob' },
    days: [1460],
  },
  {
    what: 'a run with a receipt of tomorrow',
    state: { status: 'processing', timestamp: ago(DAY), ...progress, lastCollectedReceiptDate: ago(-DAY) },
    days: [1460],
  },
  { what: 'a completed campaign', state: { status: 'completed', ...progress }, days: [] },
  { what: 'a completed run without a cutoff', state: { status: 'completed' }, days: [] },
  { what: 'another completed campaign', state: { status: 'completed', ...oldCampaign }, days: [1460] },
  { what: 'a failure', state: { status: 'failed', timestamp: ago(0) }, days: [1460] },
  { what: 'a damaged record', state: '{', days: [] },
])('after $what, the backfill collects $days days', async ({ state, days }) => {
  const { run, keep, lookbacks, phone } = await start()
  if (state) keep(state)
  phone.always('Rover.collect', 'error')
  await run()
  expect(lookbacks()).toEqual(days)
})

test.each([
  { reason: 'USER_IN_CONTROL_GROUP', name: 'control' },
  { reason: 'USER_ACCOUNT_TOO_NEW', value: { cutoffDate: '2001-01-01' } },
  { reason: 'NO_ROVER_CONNECTION', value: { retailer: 'walmart' } },
])('the backfill is skipped for $reason', async ({ reason, ...assignment }) => {
  const { run, lookbacks, phone } = await start(assignment)
  await run()
  expect(phone.events('[Rover Backfill] Skipped')).toMatchObject([{ reason }])
  expect(lookbacks()).toEqual([])
})

test('an account marked ineligible is skipped until its record is cleared', async () => {
  const { run, lookbacks, expectStatus } = await start({ value: { lookbackDays: 400 } })
  await new RoverBackfillManager().markAsIneligibleUnlinked('1001', 'amazon')
  await run()
  await clearBackfillState('1001', 'amazon')
  await run()
  await expectStatus('completed')
  expect(lookbacks()).toEqual([400])
})

test('nothing counts as collected before the server has answered', async () => {
  const { run, stored, uploads, expectStatus, server, phone } = await start()
  const release = server.hold(UPLOAD)
  phone.next('Rover.collect', 'history')
  await run()
  await expect.poll(uploads).toHaveLength(4)
  expect(phone.events('[Rover Backfill] Finish Callback')).toHaveLength(1)
  expect(await stored()).toMatchObject({ status: 'processing' })
  expect(await stored()).not.toHaveProperty('lastCollectedReceiptDate')

  release()
  await expectStatus('completed')
  const dates = uploads().flatMap(({ receipts }) => receipts.map(({ date }) => date))
  expect(await stored()).toMatchObject({ lastCollectedReceiptDate: dates.sort().pop(), experimentCutoffDate: CUTOFF })
})

/** One batch after the other, of which the second fails like this. */
async function startWithSecondBatch(fault: 400 | 500) {
  const app = await start()
  const { run, stored, server, phone } = app
  const expectAnswers = (count: number) =>
    expect.poll(() => phone.events('Rover Auto Collect Queue Result')).toHaveLength(count)
  phone.next('Rover.collect', 'historyStepwise')
  await run()
  await expectAnswers(1)
  await expect.poll(async () => (await stored())?.lastCollectedReceiptDate).toBeDefined()
  const afterFirst = (await stored())?.lastCollectedReceiptDate
  const recover = server.always(UPLOAD, fault)
  phone.emit('Rover.nextBatch')
  await expectAnswers(2)
  recover()
  for (const count of [3, 4]) {
    phone.emit('Rover.nextBatch')
    await expectAnswers(count)
  }
  await expect.poll(() => phone.events('[Rover Backfill] Finish Callback')).toHaveLength(1)
  return { ...app, afterFirst }
}

test('a batch that the server refuses for good does not keep the backfill from ending', async () => {
  const { run, lookbacks, expectStatus } = await startWithSecondBatch(400)
  await expectStatus('completed')
  await run()
  expect(lookbacks()).toEqual([1460])
})

test('after a lost batch the next run goes on from the one before it', { timeout: 30_000 }, async () => {
  const { run, keep, stored, lookbacks, expectStatus, afterFirst } = await startWithSecondBatch(500)
  const state = await stored()
  expect(state).toMatchObject({ status: 'processing', lastCollectedReceiptDate: afterFirst })
  keep({ ...state, timestamp: ago(11 * MINUTE) })
  await run()
  await expectStatus('completed')
  expect(lookbacks()).toEqual([1460, Math.round((Date.now() - Date.parse(afterFirst!)) / DAY)])
})

test('a batch that the server never takes ends the backfill at the third run', { timeout: 60_000 }, async () => {
  const { run, keep, stored, lookbacks, expectStatus, server, phone } = await startWithSecondBatch(500)
  const answers = () => phone.events('Rover Auto Collect Queue Result').length
  for (const finished of [2, 3]) {
    keep({ ...(await stored()), timestamp: ago(11 * MINUTE) })
    phone.next('Rover.collect', 'historyStepwise')
    const before = answers()
    const recover = server.always(UPLOAD, 500)
    await run()
    await expect.poll(answers, { timeout: 5000 }).toBe(before + 1)
    recover()
    while (phone.events('[Rover Backfill] Finish Callback').length < finished) {
      phone.emit('Rover.nextBatch')
      await new Promise((resolve) => setTimeout(resolve, 20))
    }
    await expect.poll(answers).toBe(before + 3)
  }
  await expectStatus('completed')
  await run()
  expect(lookbacks()).toHaveLength(3)
})

test('a new campaign that was interrupted at once starts from its full look-back again', async () => {
  const { run, keep, stored, lookbacks, phone } = await start()
  keep({ status: 'completed', ...oldCampaign })
  phone.next('Rover.collect', 'silence')
  void run()
  await expect.poll(lookbacks).toHaveLength(1)
  keep({ ...(await stored()), timestamp: ago(11 * MINUTE) })
  await run()
  expect(lookbacks()).toEqual([1460, 1460])
})

test('after a log-out nothing more is uploaded, and the run stays open', async () => {
  const { run, stored, uploads, phone } = await start()
  phone.next('Rover.collect', 'historyStepwise')
  await run()
  await expect.poll(async () => (await stored())?.lastCollectedReceiptDate).toBeDefined()
  const before = await stored()
  endUserSession()
  for (let batch = 0; batch < 4; batch++) {
    phone.emit('Rover.nextBatch')
    await new Promise((resolve) => setTimeout(resolve))
  }
  expect(await stored()).toEqual(before)
  expect(uploads()).toHaveLength(1)
})

test('a resumed run that Rover refuses after a log-out keeps its progress', async () => {
  const { run, keep, stored, lookbacks, phone } = await start()
  keep({ status: 'processing', timestamp: ago(DAY), ...progress })
  phone.next('Rover.collect', 'failure')
  phone.listen<{ name: string }>('Phone.call', ({ name }) => name === 'Rover.collect' && endUserSession())
  await run()
  expect(lookbacks()).toEqual([100])
  expect(await stored()).toMatchObject({ status: 'processing', ...progress, account: 'ann' })
})

test('after an unlink nothing more is uploaded, and the run does not count as completed', async () => {
  const { run, uploads, expectStatus, dispatch, phone } = await start()
  phone.next('Rover.collect', 'historyStepwise')
  await run()
  await expect.poll(uploads).toHaveLength(1)
  dispatch(roverUnlinkSuccess({ retailer: 'amazon' }))
  for (const count of [2, 3, 4]) {
    phone.emit('Rover.nextBatch')
    await expect.poll(() => phone.events('[Rover Backfill] Receipts')).toHaveLength(count)
  }
  await expectStatus('failed')
  expect(uploads()).toHaveLength(1)
})

test.each([
  { cohort: 'control', status: 'failed', fallbacks: 0 },
  { cohort: 'test', status: 'completed', fallbacks: 1 },
])('a collection that Rover refuses once ends $status with the coordinator in $cohort', async (expected) => {
  const { run, expectStatus, phone } = await start({ experiments: { ROVER_COORDINATOR_TEST: expected.cohort } })
  phone.next('Rover.collect', 'failure')
  await run()
  await expectStatus(expected.status)
  expect(phone.events('[Rover Backfill] Coordinator Fallback')).toHaveLength(expected.fallbacks)
})

test('a session decides once, also for two starts together; the next begins after five minutes', async () => {
  const { run, lookbacks, expectStatus, phone } = await start()
  phone.always('Rover.collect', 'error')
  const runShared = () => run(RoverBackfillManager.getInstance())
  await Promise.all([runShared(), runShared()])
  await expectStatus('failed')
  await runShared()
  expect(lookbacks()).toHaveLength(1)

  vi.setSystemTime(Date.now() + 5 * MINUTE + 1)
  await runShared()
  expect(lookbacks()).toHaveLength(2)
})

test.each([
  { failures: 2, collections: 1 },
  { failures: 3, collections: 0 },
])('when Rover fails $failures times, $collections collections start', async ({ failures, collections }) => {
  const { run, lookbacks, phone } = await start()
  const before = phone.callsTo('Rover.connections').length
  for (let count = 0; count < failures; count++) phone.next('Rover.connections', 'failure')
  phone.always('Rover.collect', 'error')
  vi.useFakeTimers()
  const running = run()
  await vi.advanceTimersByTimeAsync(2999)
  expect(phone.callsTo('Rover.connections')).toHaveLength(before + 2)
  await vi.advanceTimersByTimeAsync(1)
  await running
  expect(lookbacks()).toHaveLength(collections)
})
