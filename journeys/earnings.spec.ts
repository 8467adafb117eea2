import { cashoutOf } from '../server/api/cashout'
import { stopClock } from './support/accountSteps'
import { expectFeed } from './support/feedSteps'
import { expect, test, type PhoneDriver } from './support/journey'
import { buttonWith, dialog } from './support/pageSteps'

const HISTORY = 'GET /tasks/all'
const NUDGE = 'Ways to Reach Cash Out Minimum Faster'

const group = (phone: PhoneDriver, name: string) => phone.front.getByRole('group', { name })
const section = (phone: PhoneDriver, name: string) => phone.front.getByRole('region', { name })

async function closeSheet(phone: PhoneDriver, name: string, text: string) {
  await dialog(phone, name).getByRole('button', { name: text }).last().click()
  await expect(dialog(phone, name)).toBeHidden()
}

async function openEarnings(phone: PhoneDriver, start: Parameters<PhoneDriver['start']>[0]) {
  await phone.start(start)
  await expect(phone.front.getByTestId('task-list')).toBeVisible() // Home fetches the points table
  await phone.open('Earnings')
}

test('from the pedestal to the balance, the pending points and the cash-out', async ({ phone }) => {
  await phone.start({ user: 'ann', experiments: { CASHOUT_PROGRESS_BAR: 'pedestal' } })
  await buttonWith(phone, '4,200 PTS Cash Out').click()
  await expect(group(phone, 'Current Balance')).toContainText('4,200 pts')
  await expect(group(phone, 'All Time')).toContainText('19,400 pts')
  await expect(section(phone, NUDGE)).toBeHidden()
  expect(await phone.events('[CashoutProgressBar] Cashout Pedestal Tapped')).toHaveLength(1)

  const why = 'Why are my points pending?'
  for (const [row, days] of Object.entries({ 'Dragon Bakery': 30, 'Trail Supply': 90 })) {
    await buttonWith(phone, row).click()
    await expect(dialog(phone, why)).toContainText(`wait ${days} days`)
    await closeSheet(phone, why, 'Close')
  }

  await buttonWith(phone, 'Cash Out').click()
  await phone.expectRoute('CashoutLandingPage')
  await phone.back()
  await phone.expectRoute('Earnings')
  await buttonWith(phone, 'Back').click()
  await phone.expectRoute('TaskList')
})

test('a method button leads to its instructions at the minimum, and to the quick ways below it', async ({
  phone,
  server,
}) => {
  const { user } = server.account('ben')
  user.points = 2999
  await openEarnings(phone, { user: 'ben', experiments: { EARNINGS_PAGE: 'new_page' } })
  await expect(phone.front.getByText('2,999 PTS=$3.00')).toBeVisible()
  await expect(section(phone, NUDGE)).toBeVisible()
  await group(phone, 'Gift Cards').getByRole('button').click()
  await expect(dialog(phone, 'Cash Out Limit')).toContainText('You need at least 3,000 PTS ($3) to cash out')
  await closeSheet(phone, 'Cash Out Limit', 'Close')

  user.points = 3000
  await group(phone, 'Current Balance').hover()
  await phone.page.mouse.wheel(0, -200)
  await expect(group(phone, 'Current Balance')).toContainText('3,000 PTS')
  await expect(section(phone, NUDGE)).toBeHidden()
  await group(phone, 'PayPal').getByRole('button').click()
  await phone.expectRoute('CashoutInstructions')
  expect(await phone.events('[EarningsPage] Cashout Method Selected')).toMatchObject([
    { method: 'TREMENDOUS' },
    { method: 'TREMENDOUS_PAYPAL' },
  ])
})

test('below the minimum the slides lead to a wall, a game and all games', async ({ phone, server }) => {
  server.account('ben').user.bannedFeatures = ['Revu'] // which keeps the carousel in place of the experiment's list
  await openEarnings(phone, { user: 'ben', experiments: { CASHOUT_NUDGE_NEW_USERS: 'new_nudge' } })
  const slides = section(phone, NUDGE).getByRole('button')
  await expect(slides).toHaveText([/DedudIred/, /RarozUrud/, /Gem Lagoon/, /Castle Sprout/, /View All/])

  await slides.nth(2).click()
  await phone.expectRoute('NativeOfferDetailsPage')
  expect(await phone.events('[CashoutMargin] Native Offer CTA clicked')).toMatchObject([
    { offerName: 'Gem Lagoon', source: 'cashout' },
  ])
  await phone.back()
  await slides.last().click()
  await phone.expectRoute('NativeOffersListPage')
  await phone.back()
  await buttonWith(phone, 'Zuvi RarozUrud').click()
  await expect.poll(() => phone.callsTo('AddressOpener.open')).toEqual([[expect.stringMatching(/besitos.*\/1002$/)]])
  expect(server.calls(HISTORY).map(({ query }) => query.page)).not.toContain('2')
})

test('the nudge is a list of games in its experiment, and absent for a barred user', async ({ phone, server }) => {
  await openEarnings(phone, { user: 'ben', experiments: { CASHOUT_NUDGE_EXISTING_USERS: 'new_nudge' } })
  await section(phone, NUDGE).getByRole('button').nth(1).click()
  await phone.expectRoute('NativeOfferDetailsPage')
  expect(await phone.events('[CashoutNudge] Native Offer Click')).toMatchObject([{ offerPosition: 2 }])

  server.account('ben').user.bannedFeatures = ['Adjoe']
  await phone.restart()
  await phone.open('Earnings')
  await expect(section(phone, 'Claimed Points')).toBeVisible()
  await expect(section(phone, NUDGE)).toBeHidden()
})

test('the lists appear together, so that none moves under the finger, unless one is silent', async ({
  phone,
  server,
}) => {
  const release = server.hold('GET /cashout/all')
  await phone.page.clock.install()
  await phone.start({ user: 'ann' })
  await expectFeed(phone)
  await stopClock(phone)
  await phone.open('Earnings')
  await expect.poll(() => phone.page.evaluate(() => window.app.store.getState().task.history.rows)).not.toEqual([])
  await expect(section(phone, 'Claimed Points')).toBeHidden()

  await phone.page.clock.runFor(2000)
  await expect(section(phone, 'Pending Points')).toBeVisible()
  await expect(section(phone, 'Claimed Points')).toBeVisible()
  release()
  await expect(section(phone, 'Previous Cash Outs')).toBeVisible()
})

test('a page of the history that failed is asked for again, and a return begins anew', async ({ phone, server }) => {
  await openEarnings(phone, { user: 'ann' })
  await expect(group(phone, 'Harbor Market').first()).toContainText('+15 pts')
  const pages = () => server.calls(HISTORY).map(({ query }) => Number(query.page))

  server.next(HISTORY, 400)
  await group(phone, 'Current Balance').hover()
  await expect(async () => {
    await phone.page.mouse.wheel(0, 3000)
    try {
      await expect(group(phone, 'Linked a card')).toBeVisible({ timeout: 300 })
    } finally {
      await phone.page.mouse.wheel(0, -400) // the list reports its end again only after scrolling away from it
    }
  }).toPass({ intervals: [200] })
  expect(pages().slice(0, 4)).toEqual([1, 2, 2, 3])

  await phone.open('Cashout')
  await phone.expectRoute('CashoutLandingPage')
  await phone.back()
  await phone.expectRoute('Earnings')
  await expect.poll(() => pages().filter((page) => page === 1)).toHaveLength(2)
  await expect(group(phone, 'Linked a card')).toBeHidden()
})

test('a history that cannot be loaded says so, and loads on request', async ({ phone, server }) => {
  const recover = server.always(HISTORY, 'empty')
  await openEarnings(phone, { user: 'ben' })
  await expect(phone.front).toContainText("We couldn't load your claimed points.")

  recover()
  await phone.front.getByRole('link', { name: 'Try again' }).click()
  await expect(section(phone, 'Claimed Points')).toBeVisible()
  await expect(phone.front).not.toContainText("We couldn't load")
})

test('on Android a wall slide leads to the gate without usage access', async ({ phone }) => {
  await phone.always('PackageStats.checkUsageStatsPermission', 'notGranted')
  await openEarnings(phone, { user: 'ben', os: 'android' })
  await buttonWith(phone, 'Zuvi DedudIred').click()

  await phone.expectRoute('OfferWallAndroidPlaytimeAccess')
  expect(await phone.events('[CashoutMargin] AdJoe Clicked')).toEqual([])
})

test('a past cash-out opens its link, which no event carries; a held one opens nothing', async ({ phone, server }) => {
  const bank = cashoutOf(server.account('ann'))
  bank.cashouts.unshift({ id: 3, amount: -5000, createdAt: 'May 4', method: 'VENMO', receiver: 'ann@example.com' })
  bank.reviews.push({ id: 1, amount: 3100, createdAt: 'May 9' })
  await openEarnings(phone, { user: 'ann' })
  await expect(section(phone, 'Previous Cash Outs').getByRole('group')).toHaveText([
    /^3,100 pts.*Processing$/,
    /^5,000 pts/,
    /^8,250 pts/,
  ])
  await expect(group(phone, '3,100 pts').getByRole('button')).toBeHidden()

  await buttonWith(phone, 'Cash Out').click()
  await closeSheet(phone, 'Cash Out Processing', 'Okay')
  await group(phone, '5,000 pts').getByRole('button').click()
  await expect(dialog(phone, 'Cash Out Details')).toContainText('Method: Venmo')
  await closeSheet(phone, 'Cash Out Details', 'Close')

  const view = group(phone, '8,250 pts').getByRole('button', { name: 'View' })
  const opened = () => phone.events('[Cashout] Open Tremendous Link')
  server.next('GET /cashout/:id/link', 404)
  await view.click()
  await expect.poll(opened).toHaveLength(1)
  await expect(phone.page.getByRole('alert')).toContainText("We couldn't open your cash out.")
  await phone.next('InAppBrowser.open', 'closed')
  await view.click()
  await expect
    .poll(() => phone.callsTo('InAppBrowser.open'))
    .toMatchObject([[expect.stringContaining('/site/payout/'), { dismissButtonStyle: 'cancel' }]])
  const told = await phone.page.evaluate(() => [
    window.phone.calls.filter(({ name }) => !name.startsWith('InAppBrowser.')),
    window.app.store.getState(),
  ])
  expect(JSON.stringify(told)).not.toContain('/site/payout/')

  await buttonWith(phone, 'View All').click()
  await phone.expectRoute('CashoutLandingPage')
})

test("the points sheet shows the server's minimum and card table, and the stores on request", async ({
  phone,
  server,
}) => {
  cashoutOf(server.account('ann')).limit = 12_000
  await openEarnings(phone, { user: 'ann' })
  await buttonWith(phone, 'How PTS work').click()
  const info = dialog(phone, 'How PTS work')
  await expect(info).toContainText('Cashout requires minimum 12,000 PTS ($12.00)')
  await expect(info.getByRole('row', { name: '$10 – 50' }).getByRole('cell')).toHaveText([/\$10/, '10 PTS', '20 PTS'])

  await info.getByRole('button', { name: 'Show Qualifying Stores*' }).click()
  await expect(info.getByText('H-E-B')).toBeVisible()
  await info.getByRole('button', { name: 'Hide Qualifying Stores*' }).click()
  await expect(info.getByText('H-E-B')).toBeHidden()
  await closeSheet(phone, 'How PTS work', 'Got it')
})
