import { daysAgo } from '../server/accounts'
import { playCountsOf } from '../server/api/games'
import { retailersOf } from '../server/api/receipts'
import { scansOf } from '../server/api/scans'
import { tasksOf } from '../server/api/tasks'
import { thisMonday } from '../src/utils/dates'
import { storeOnPhone } from './support/accountsTabSteps'
import { card, expectFeed } from './support/feedSteps'
import { expect, test } from './support/journey'

// Color Sort is the game of that UTC day.
const LATE_ON_SUNDAY = '2025-11-24T07:58:30Z'

for (const os of ['ios', 'android'] as const) {
  test(`on ${os}, Home stays in front over Sunday night, and its figures are those of Monday`, async ({
    phone,
    server,
    page,
  }) => {
    const ann = server.account('ann')
    scansOf(ann).times = Array.from({ length: 7 }, () => daysAgo(0))
    retailersOf(ann).syncs = [{ retailer: 'target', week: thisMonday() }]
    playCountsOf(ann).colorSort = 2
    await storeOnPhone(phone, { linkedRetailers: { target: { status: 'LINKED' } } })
    await page.clock.install({ time: LATE_ON_SUNDAY })
    await phone.start({ user: 'ann', os, experiments: { RECEIPT_SCAN_V3: 'volumeOnly', DAILY_ZUVI_GAME_V3: 'test' } })
    await expectFeed(phone)
    await expect(card(phone, 'Scan 7 Receipts')).toContainText('Keep scanning to maximize your pts!')
    await expect(card(phone, 'Color Sort')).toContainText('0hr 1min')
    const isTargetPaid = () =>
      page.evaluate(() => window.app.store.getState().linkedAccount.linkedRetailers.target?.hasEarnedWeeklyBonus)
    await expect.poll(isTargetPaid).toBe(true)

    scansOf(ann).times = []
    retailersOf(ann).syncs = []
    delete playCountsOf(ann).colorSort
    await page.clock.fastForward('01:45')
    await expect(card(phone, 'Scan 7 Receipts')).toContainText('7 days left')
    await expect(card(phone, 'Color Sort').getByRole('button', { name: 'Play' })).toBeVisible()
    await expect.poll(isTargetPaid).toBe(false)
  })
}

test('the earnings page stays open over midnight, and what was earned before reads "Yesterday"', async ({
  phone,
  server,
  page,
}) => {
  const tasks = tasksOf(server.account('ann'))
  tasks.history = tasks.history.slice(0, 1)
  tasks.history[0].createdAt = tasks.pending[0].createdAt = '2025-11-24T07:00:00Z'
  await page.clock.install({ time: LATE_ON_SUNDAY })
  await phone.start({ user: 'ann' })
  await phone.open('Earnings')
  await expect(phone.front.getByText('Today')).toHaveCount(2)

  await page.clock.fastForward('01:45')
  await expect(phone.front.getByText('Yesterday')).toHaveCount(2)
})
