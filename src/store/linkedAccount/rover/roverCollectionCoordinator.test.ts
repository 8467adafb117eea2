import { expect, test, vi } from 'vitest'
import { LATE_ANSWERS } from '../../../../simulator/standIn'
import { startTestApp } from '../../../../simulator/startTestApp'
import { RoverDelegate } from '../../../native/Rover'
import { pause } from '../../../utils/time'
import { RoverCollectionCoordinator, type RoverCollectContext } from './roverCollectionCoordinator'
import { collectOptions } from './roverRules'
import { configureRover } from './roverSession'

const SKIPPED = '[RoverCollectCoordinator] Collect Skipped'

/** Tells whether the collection started. */
async function collect(change: Partial<RoverCollectContext> = {}) {
  const context: RoverCollectContext = { origin: 'sync', merchantId: 101, account: 'ann', userId: 1, ...change }
  const options = collectOptions({ merchantId: context.merchantId, fromDate: '', allowUserInteractionRequired: false })
  const delegate = new RoverDelegate()
  await RoverCollectionCoordinator.collect(options, delegate, context)
  return delegate.uuid !== undefined
}

async function start() {
  const app = await startTestApp({ user: 'ann' })
  await app.dispatch(configureRover())
  vi.setSystemTime(Date.now())
  return app
}

test.each<[Partial<RoverCollectContext>, number, boolean]>([
  [{ origin: 'background' }, 299_000, false],
  [{ origin: 'background' }, 300_000, true],
  [{ account: undefined }, 0, true],
  [{ userId: 2 }, 0, true],
  [{}, -3_600_000, true],
])('a collection %o, %i ms after a sync, starts: %s', async (context, later, starts) => {
  await start()
  await collect()
  vi.setSystemTime(Date.now() + later)
  expect(await collect(context)).toBe(starts)
})

test('a second login waits for the rest of 5 seconds', async () => {
  const { phone } = await start()
  vi.useFakeTimers()
  await collect({ origin: 'login' })
  await vi.advanceTimersByTimeAsync(4000)
  const second = collect({ origin: 'login' })
  await vi.advanceTimersByTimeAsync(999)
  expect(phone.callsTo('Rover.collect')).toHaveLength(1)
  await vi.advanceTimersByTimeAsync(1)
  expect(await second).toBe(true)
})

test('a login waits for a collection that is starting, and leaves its lock alone', async () => {
  const { phone } = await start()
  phone.next('Rover.collect', 'late')
  const sync = collect()
  const login = collect({ origin: 'login', account: undefined })
  await pause(20)
  expect(await collect({ userId: 2 })).toBe(false)
  phone.emit(LATE_ANSWERS)
  expect(await Promise.all([sync, login])).toEqual([true, true])
})

test('only one collection of a merchant starts at a time', async () => {
  const { phone } = await start()
  expect(await Promise.all([collect(), collect({ userId: 2 }), collect({ merchantId: 10 })])).toEqual([
    true,
    false,
    true,
  ])
  expect(phone.events(SKIPPED)).toMatchObject([{ reason: 'MERCHANT_LOCKED', origin: 'sync', merchantId: 101 }])
})

test('a refused collection starts the cooldown, and an unreadable record stops nothing', async () => {
  const { phone } = await start()
  phone.next('Rover.collect', 'failure')
  await expect(collect()).rejects.toThrow()
  await collect()
  expect(phone.events(SKIPPED)).toMatchObject([{ reason: 'COOLDOWN', cooldownMsRemaining: 60_000 }])

  phone.setup.keychain.setItem('rover_collect_101_ann_1', 'soon')
  expect(await collect()).toBe(true)
  phone.next('SecureStorage.get', 'failure')
  phone.next('SecureStorage.set', 'failure')
  expect(await collect()).toBe(true)
})
