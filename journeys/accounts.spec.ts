import { daysAgo } from '../server/accounts'
import { linkHealthSource } from '../server/api/health'
import { cardsOf, chatAccountsOf, inboxesOf } from '../server/api/linking'
import { retailersOf } from '../server/api/receipts'
import { addTask, tasksOf } from '../server/api/tasks'
import type { LocalServer } from '../server/server'
import { START_COHORTS } from '../server/startCohorts'
import { RETAILER_ORDER } from '../src/utils/retailers/retailers'
import {
  backToAccounts,
  CLASSIC,
  errorBadge,
  expectRowOpens,
  FIX_CLICKED,
  row,
  SECTIONED,
  startAtAccounts,
  storeOnPhone,
} from './support/accountsTabSteps'
import { pressTwice, readError } from './support/accountSteps'
import { backToFeed, card, claimLast, expectFeed } from './support/feedSteps'
import { expect, test, type PhoneDriver } from './support/journey'
import { headings, press } from './support/pageSteps'
import { acceptAndContinue, answerSignIn } from './support/shopSteps'

async function linkEverything(phone: PhoneDriver, server: LocalServer) {
  const ann = server.account('ann')
  const addresses = ['one', 'two', 'three'].map((name) => `${name}@example.com`)
  const [inbox] = inboxesOf(server.account('eve')).links
  inboxesOf(ann).links = addresses.map((email, id) => ({
    ...inbox,
    id,
    email,
    shouldRelink: false,
    isPendingSync: id === 1,
    historicalPullComplete: true,
  }))
  chatAccountsOf(ann).links = [{ id: 1, email: '', chatgptUserId: 'ann', requiresRelink: false }]
  linkHealthSource(ann, 'AppleHealth')
  retailersOf(ann).extensionRewardTime = daysAgo(3)
  const synced = { status: 'LINKED', lastRefreshDate: daysAgo(2), lastSyncedAt: daysAgo(2) } as const
  await storeOnPhone(
    phone,
    { linkedRetailers: Object.fromEntries(RETAILER_ORDER.map((key) => [key, synced])) },
    { 'phone:Microblink.inboxes': JSON.stringify(addresses), 'phone:healthKitAllowed': 'true' },
  )
}

test('the classic layout with nothing linked leads to every link', async ({ phone }) => {
  const extra = { name: 'control', value: { additional: ['cvs', 'amazon', 7] } }
  await startAtAccounts(phone, {
    user: 'ben',
    os: 'android',
    experiments: { ...CLASSIC, ACTIVE_LINK_RETAILERS: extra },
  })
  await expect(headings(phone)).toHaveText(['Cards', 'Email Receipts', 'Receipts', 'Health'])
  await expect(row(phone, '.* pts/week')).toHaveCount(RETAILER_ORDER.length + 2)

  await expectRowOpens(phone, 'Link a Card & Earn \\d+ pts Bonus', 'FirstBankLink')
  await expectRowOpens(phone, 'Link Email Inbox', 'EmailLinkHowItWorks')
  await expectRowOpens(phone, 'Google Fit 100 pts \\+ 10 pts/week', 'GoogleFitStart')
  await expectRowOpens(phone, 'Amazon 100 pts \\+ 5 pts/week', 'ReceiptsDataDividendsOptInPageOne')
  expect(await phone.events('[SkippablePlaidLink] Link Card CTA clicked')).toMatchObject([
    { location: 'CardLinkSettings' },
  ])
  expect(await phone.events('[EmailLinking] Link Email Inbox CTA Click')).toMatchObject([{ emailCount: 0 }])
  expect(await phone.events('[GoogleFit] Accounts Page Item clicked')).toHaveLength(1)
  expect(await phone.events('[GoogleFit] Accounts Page Navigate to Details')).toEqual([])
})

for (const os of ['ios', 'android'] as const) {
  test(`on ${os}, nobody is told to link all their cards before the cards have been read`, async ({
    phone,
    server,
  }) => {
    const release = server.hold('GET /linkedAccounts')
    await startAtAccounts(phone, { user: 'ben', os })
    await expect(headings(phone).first()).toHaveText('Cards')
    await expect(phone.front).not.toContainText('all your cards')
    release()
    await expect(phone.front).toContainText('Link a card to start maximizing pts.')
  })
}

test('the sectioned layout with nothing linked leads to every link, and a linked shop moves up', async ({ phone }) => {
  const doorDash = { name: 'ALWAYS_MORE', value: 30 }
  await startAtAccounts(phone, { user: 'ben', experiments: { ...SECTIONED, DOORDASH_LINK_POINTS: doorDash } })
  await expect(headings(phone)).toHaveText(['Cards', 'Email Receipts', 'Location', 'AI Data', 'Health', 'Receipts'])
  await expect(row(phone, 'Door Dash')).toContainText('Earn 30 pts/week')

  await expectRowOpens(phone, 'Gmail Earn 300 PTS \\+ up to 10 PTS/week', 'EmailLinkHowItWorks')
  await expectRowOpens(phone, 'Location Rewards Up to 1K PTS/month', 'LocationRewardsStart')
  await expectRowOpens(phone, 'ChatGPT 1,000 PTS \\+ 5 PTS/week', 'ChatGPTLinkHowItWorks')
  await expectRowOpens(phone, 'Apple Health 100 pts \\+ 10 pts/week', 'AppleHealthStart')
  expect(await phone.events('[Healthkit] Accounts Page Navigate to Details')).toMatchObject([{ needsRelink: false }])

  await row(phone, 'Target 50 pts \\+ 5 pts/week').getByText('Link').click()
  await acceptAndContinue(phone)
  await answerSignIn(phone, 'Target')
  await press(phone, 'Done')
  await phone.expectRoute('CardLinkSettings')
  await expect(row(phone, '(Amazon|Target)')).toHaveText([/^TargetSync/, /^Amazon.*Link$/])
  expect(await phone.events('Retailer Login Attempt')).toMatchObject([{ source: 'card_link_settings_retailer_list' }])
  expect(await phone.events(FIX_CLICKED)).toEqual([])
})

test('the classic layout with everything linked opens each source, and unlinks a card', async ({ phone, server }) => {
  await linkEverything(phone, server)
  await startAtAccounts(phone, { user: 'ann', experiments: CLASSIC })
  await expect(headings(phone)).toHaveText(['Cards', 'Email Receipts', 'Chrome Extension', 'Receipts', 'Health'])
  await expect(card(phone, 'Extension Active')).toContainText('Last reward: ')
  await expect(phone.front.getByRole('status')).toContainText('Loading in your receipts...')
  await expect(row(phone, 'Link Another')).toHaveText([/Card$/])

  await expectRowOpens(phone, 'two@example.com Syncing...', 'EmailLinkDetails')
  await expectRowOpens(phone, 'Kroger Automatically synced 2 days ago', 'SyncHistory')
  await expectRowOpens(phone, 'Apple Health Automatically synced today', 'AppleHealthAccountDetails')
  await expectRowOpens(phone, 'Link Another Card', 'LinkBank')

  await press(phone, 'Unlink')
  await press(phone, 'Yes, unlink card(s)')
  await expect(phone.front).toContainText('Maximize points by linking all your cards.')
  await expect(card(phone, 'Harbor Credit Union')).toBeHidden()
})

test('the sectioned layout with everything linked opens each source, and asks before it unlinks a working card', async ({
  phone,
  server,
}) => {
  await linkEverything(phone, server)
  await startAtAccounts(phone, { user: 'ann', experiments: SECTIONED })
  await expect(row(phone, '.* Synced 2 days ago')).toHaveCount(RETAILER_ORDER.length)
  await expect(phone.front).toContainText('Earn up to 10 PTS/week (up to 3 accounts)')
  await expect(row(phone, 'Link Another')).toHaveText([/Card$/, /ChatGPT Account$/])

  await expectRowOpens(phone, 'one@example.com Automatically synced today', 'EmailLinkDetails')
  await expectRowOpens(phone, 'ChatGPT Account Connected', 'ChatGPTAccountList')
  await expectRowOpens(phone, 'Apple Health Automatically synced today', 'AppleHealthAccountDetails')
  await expectRowOpens(phone, 'Kroger', 'SyncHistory')
  await expect(headings(phone).first()).toHaveText('Cards')
  await expect(headings(phone).last()).toHaveText('Chrome Extension')

  await row(phone, 'Harbor Credit Union Automatically synced').click()
  await expect(phone.front).toContainText('Show Qualifying Stores*')
  await expect(row(phone, 'Reverify Account')).toBeHidden()
  await expect(errorBadge(phone)).toHaveCount(0)
  await pressTwice(row(phone, 'Unlink'))
  await press(phone, 'Yes, unlink card(s)')
  await phone.expectRoute('CardLinkSettings')
  await expect(row(phone, 'Harbor Credit Union')).toBeHidden()
  expect(await phone.events('[Data Link Management] Unlink clicked')).toMatchObject([
    { accountType: 'plaid', source: 'card_link_settings_plaid' },
  ])
})

test('no row names an amount before the points table has been read', async ({ phone, server }) => {
  const release = server.hold('GET /user/pointsMap')
  await phone.start({ user: 'ben', experiments: START_COHORTS })
  await expectFeed(phone)
  await expect(card(phone, 'Scan Receipts')).toBeVisible()
  await expect(phone.front).not.toContainText(/(?<![\d,])0 ?pts/i)
  await backToAccounts(phone)
  await expect(row(phone, 'Target')).toContainText('weekly points')
  await expect(phone.front).not.toContainText(/(?<![\d,])0 ?pts/i)

  release()
  await expect(row(phone, 'Target')).toContainText('5 pts/week')
})

test('a points table that cannot be read keeps nobody from their accounts', async ({ phone, server }) => {
  const recover = server.always('GET /user/pointsMap', 500)
  await startAtAccounts(phone, { user: 'ben', experiments: SECTIONED })
  const target = await row(phone, 'Target').elementHandle()
  recover()
  await expect(row(phone, 'Target')).toContainText('5 pts/week', { timeout: 15_000 })
  expect(await target?.isVisible(), 'the rows stay when the table arrives late').toBe(true)
})

test('a covered tab fetches nothing when the points change, and catches up when it is back', async ({
  phone,
  server,
}) => {
  await startAtAccounts(phone, { user: 'ann' })
  await expect.poll(() => phone.events('[ChatGPT] Accounts Fetched')).not.toEqual([])
  await phone.open('DataControlCenter')

  const before = server.calls('GET /chatgpt/links').length
  await phone.page.evaluate(() => {
    window.app.store.dispatch({ type: 'getPendingTasks/fulfilled', payload: { pendingPoints: 12345 }, meta: {} })
  })
  await press(phone, 'Learn More')
  await phone.expectRoute('DataControlLearnMore')
  expect(server.calls('GET /chatgpt/links')).toHaveLength(before)

  await backToAccounts(phone)
  await expect.poll(() => server.calls('GET /chatgpt/links').length).toBeGreaterThan(before)
})

test('a pull with the server down keeps the rows, and a claim on Home brings the tab up to date', async ({
  phone,
  server,
}) => {
  const ann = server.account('ann')
  Object.assign(tasksOf(ann), { incomplete: [], pending: [] })
  addTask(ann, { type: 'transaction', description: 'Corner shop', amount: 20 })
  await startAtAccounts(phone, { user: 'ann' })
  await expect(card(phone, 'Harbor Credit Union')).toBeVisible()
  await expect.poll(() => phone.events('[ChatGPT] Accounts Fetched')).not.toEqual([])
  const taskFetches = server.calls('GET /tasks/incomplete').length
  const inboxFetches = server.calls('GET /email/linksv2').length

  const restore = server.always('GET /linkedAccounts', 500)
  await phone.front.getByTestId('accounts').hover()
  await phone.page.mouse.wheel(0, -400)
  const indicator = phone.front.getByRole('progressbar', { name: 'Refreshing' })
  await expect(indicator).toBeVisible()
  await readError(phone, 'Something went wrong, please try again.')
  await expect(indicator).toBeHidden()
  await expect(card(phone, 'Harbor Credit Union')).toBeVisible()
  expect(server.calls('GET /tasks/incomplete')).toHaveLength(taskFetches)
  expect(server.calls('GET /email/linksv2')).toHaveLength(inboxFetches + 1)
  restore()

  await backToFeed(phone)
  await expect(card(phone, 'Corner shop')).toBeVisible()
  cardsOf(ann).cards[0].institutionName = 'Harbor Bank'
  await claimLast(phone)
  await backToAccounts(phone)
  await expect(card(phone, 'Harbor Bank')).toBeVisible()
})

for (const os of ['ios', 'android'] as const) {
  test(`on ${os}, no link or bonus is offered for lists that could not be read, and they recover`, async ({
    phone,
    server,
  }) => {
    await linkEverything(phone, server)
    const restores = ['GET /linkedAccounts', 'GET /email/linksv2', 'GET /chatgpt/links'].map((call) =>
      server.always(call, 500),
    )
    await phone.start({ user: 'ann', os, experiments: SECTIONED })
    await readError(phone, 'Something went wrong, please try again.')
    await expectFeed(phone)
    await backToAccounts(phone)
    for (const what of ['your cards', 'your inboxes', 'your ChatGPT accounts']) {
      await expect(phone.front).toContainText(`We couldn't load ${what}.Try again`)
    }
    await expect(phone.front).not.toContainText(/Link a Card|Gmail|ChatGPT1,000/)

    for (const restore of restores) restore()
    await expect(row(phone, 'Harbor Credit Union')).toBeVisible()
    await expect(row(phone, 'one@example.com')).toBeVisible()
    await expect(row(phone, 'ChatGPT Account Connected')).toBeVisible()
    await expect(phone.front).not.toContainText("We couldn't load")
  })
}
