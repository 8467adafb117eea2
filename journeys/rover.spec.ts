import { retailersOf } from '../server/api/receipts'
import type { LocalServer } from '../server/server'
import { expectFeed } from './support/feedSteps'
import { expect, test, type PhoneDriver } from './support/journey'
import { press } from './support/pageSteps'
import { linkShop, WITH_ROVER } from './support/shopSteps'

const uploadsOf = (server: LocalServer) => retailersOf(server.account('ann')).uploads

/** Waits until this start of the app has decided about the backfill, and counts the collections that it began. */
async function backfillsStarted(phone: PhoneDriver) {
  await expect.poll(() => phone.events('[RoverBackfillContainer] Execution Completed')).toHaveLength(1)
  return (await phone.callsTo('Rover.collect')).length
}

test('when Rover wakes the app, a shop that fails does not stop the others', async ({ phone, server }) => {
  await phone.start({ user: 'ann', experiments: WITH_ROVER })
  await expectFeed(phone)
  await linkShop(phone, 'amazon', 'Amazon')
  await linkShop(phone, 'walmart', 'Walmart')
  await expect.poll(() => uploadsOf(server)).toHaveLength(2)

  await phone.toBackground()
  await phone.next('Rover.collect', 'interactionRequired')
  await phone.emit('Rover.backgroundSessionStarts')

  await expect.poll(() => uploadsOf(server).slice(2)).toMatchObject([{ retailer: 'walmart', userId: 1001 }])
  const shops = await phone.page.evaluate(() => window.app.store.getState().linkedAccount.roverLinkedRetailers)
  expect(shops.amazon?.status).toBe('ERROR')
})

test('a backfill that is interrupted resumes without a gap, and is not repeated', async ({ phone, server }) => {
  const storedRecord = () => phone.page.evaluate(() => sessionStorage.getItem('rover_amazon_backfill_1001'))
  const restartWith = async (outcome: string) => {
    await phone.page.addInitScript((chosen) => (window.chosenOutcomes = [['next', 'Rover.collect', chosen]]), outcome)
    await phone.restart()
  }
  await phone.start({ user: 'ann', experiments: { ...WITH_ROVER, ROVER_BACKFILL: 'test', EXPERIMENTS_EDITOR: 'test' } })
  expect(await backfillsStarted(phone)).toBe(0)
  await expectFeed(phone)
  await linkShop(phone, 'amazon', 'Amazon')
  await expect.poll(() => uploadsOf(server)).toHaveLength(1)
  uploadsOf(server).length = 0

  await restartWith('historyStepwise')
  await expect.poll(storedRecord).toContain('lastCollectedReceiptDate')
  await restartWith('history')
  expect(await backfillsStarted(phone)).toBe(0) // the first run might still be going

  await phone.page.addInitScript(() => {
    const before = Date.now
    Date.now = () => before() + 11 * 60_000
  })
  await phone.restart()
  await expect.poll(storedRecord).toContain('completed')
  const [first, ...resumed] = uploadsOf(server).map(({ receipts }) => receipts.map(({ date }) => String(date)))
  expect(resumed.flat().sort()[0]).toBe(first.at(-1))
  expect(new Set([...first, ...resumed.flat()]).size).toBeGreaterThanOrEqual(48) // one every 30 days for four years

  await phone.restart()
  expect(await backfillsStarted(phone)).toBe(0)

  await expectFeed(phone)
  await phone.open('SyncHistory', { retailer: 'amazon', status: 'LINKED' })
  await press(phone, 'Clear Backfill State')
  await expect(phone.front.getByRole('button', { name: 'Clear Backfill State' })).toBeHidden()
  expect(await storedRecord()).toBeNull()
  await press(phone, 'Unlink account')
  await phone.expectRoute('RoverUnlinkConfirm')
})
