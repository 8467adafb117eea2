import { expect, test, vi } from 'vitest'
import { startTestApp } from '../../../../simulator/startTestApp'
import { RoverDelegate } from '../../../native/Rover'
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
  [{ origin: 'login' }, 0, true],
  [{ account: undefined }, 0, true],
  [{ userId: 2 }, 0, true],
  [{}, -3_600_000, true],
])('a collection %o, %i ms after a sync, starts: %s', async (context, later, starts) => {
  await start()
  await collect()
  vi.setSystemTime(Date.now() + later)
  expect(await collect(context)).toBe(starts)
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
