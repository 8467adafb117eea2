import { daysAgo } from '../server/accounts'
import { playCountsOf } from '../server/api/games'
import { offersOf } from '../server/api/offers'
import { retailersOf } from '../server/api/receipts'
import { scansOf } from '../server/api/scans'
import { tasksOf } from '../server/api/tasks'
import { thisMonday } from '../src/utils/dates'
import { storeOnPhone } from './support/accountsTabSteps'
import { card, expectFeed } from './support/feedSteps'
import { expect, test } from './support/journey'
import { openGame } from './support/offerSteps'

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

for (const os of ['ios', 'android'] as const) {
  test(`on ${os}, the challenges page stays open over Sunday night, and counts no week that is over`, async ({
    phone,
    server,
    page,
  }) => {
    const ann = server.account('ann')
    scansOf(ann).times = Array.from({ length: 5 }, () => daysAgo(0))
    await page.clock.install({ time: LATE_ON_SUNDAY })
    await phone.start({ user: 'ann', os, experiments: { RECEIPT_SCAN_V3: 'volumeOnly' } })
    await expectFeed(phone)
    await phone.open('ChallengesHome')
    const goal = card(phone, 'Scan 7 Receipts')
    await expect(goal).toContainText(/Last Day.*67$/)

    const recover = server.always('GET /receipts/info', 500)
    scansOf(ann).times = []
    await page.clock.fastForward('01:45')
    await expect(goal).toBeHidden()
    await expect(phone.front).toContainText("We couldn't load your scans.")
    recover()
    await page.clock.fastForward('00:30')
    await expect(goal).toContainText(/7 days left.*1234567$/)
  })
}

test('the days left of a goal go down while its page stays open', async ({ phone, server, page }) => {
  const game = offersOf(server.account('fay')).offers.find(({ name }) => name === 'Gem Lagoon')!
  await page.clock.install({ time: LATE_ON_SUNDAY })
  Object.assign(game, { inProgress: true })
  game.goals[0].conversionAt = '2025-11-23T20:00:00Z'
  await phone.start({ user: 'fay', experiments: { NATIVE_OFFERS: 'test' } })
  await expectFeed(phone)
  await openGame(phone, 'Gem Lagoon')
  await expect(phone.front.getByRole('listitem').nth(1)).toContainText('6 days left')
  await page.clock.fastForward('48:00:00')
  await expect(phone.front.getByRole('listitem').nth(1)).toContainText('4 days left')
})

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
