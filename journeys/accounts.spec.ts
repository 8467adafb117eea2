import { daysAgo } from '../server/accounts'
import { healthOf, linkHealthSource } from '../server/api/health'
import { cardsOf, chatAccountsOf, inboxesOf } from '../server/api/linking'
import { retailersOf } from '../server/api/receipts'
import { addTask, tasksOf } from '../server/api/tasks'
import type { LocalServer } from '../server/server'
import { HAS_ACTIVATED_KEY } from '../src/store/location/locationStatus'
import { RETAILER_ORDER } from '../src/utils/retailers/retailers'
import { errorDialog, pressTwice, readError } from './support/accountSteps'
import {
  backToAccounts,
  CLASSIC,
  expectRowOpens,
  fixButton,
  giveConsents,
  row,
  SECTIONED,
  startAtAccounts,
  storeOnPhone,
} from './support/accountsTabSteps'
import { aMinuteLater, backToFeed, card, routeInFront } from './support/feedSteps'
import { expect, test, type PhoneDriver } from './support/journey'
import { goBack, headings, press } from './support/pageSteps'
import { acceptAndContinue, answerSignIn, WITH_ROVER } from './support/shopSteps'

const FIX_CLICKED = '[Error flows] fix error clicked'
const BROKEN = { status: 'ERROR', hasEverLinked: true, finishedSmoothHistorical: true } as const

const errorBadge = (phone: PhoneDriver) => phone.front.locator('img[src*=errorStatus]')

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
  await expectRowOpens(phone, 'Amazon 1000 pts \\+ 5 pts/week', 'ReceiptsDataDividendsOptInPageOne')
  expect(await phone.events('[SkippablePlaidLink] Link Card CTA clicked')).toMatchObject([
    { location: 'CardLinkSettings' },
  ])
  expect(await phone.events('[EmailLinking] Link Email Inbox CTA Click')).toMatchObject([{ emailCount: 0 }])
  expect(await phone.events('[GoogleFit] Accounts Page Item clicked')).toHaveLength(1)
  expect(await phone.events('[GoogleFit] Accounts Page Navigate to Details')).toEqual([])
})

test('the sectioned layout with nothing linked leads to every link, and a linked shop moves up', async ({ phone }) => {
  const doorDash = { name: 'ALWAYS_MORE', value: 30 }
  await startAtAccounts(phone, { user: 'ben', experiments: { ...SECTIONED, DOORDASH_LINK_POINTS: doorDash } })
  await expect(headings(phone)).toHaveText(['Cards', 'Email Receipts', 'Location', 'AI Data', 'Health', 'Receipts'])
  await expect(row(phone, 'Door Dash')).toContainText('Earn 30 pts/week')

  await expectRowOpens(phone, 'Gmail Earn 300 PTS \\+ up to 10 PTS/week', 'EmailLinkHowItWorks')
  await expectRowOpens(phone, 'Location Rewards Up to 1K PTS/month', 'LocationRewardsStart')
  await expectRowOpens(phone, 'ChatGPT 1,000 PTS \\+ 50 PTS/week', 'ChatGPTLinkHowItWorks')
  await expectRowOpens(phone, 'Apple Health 100 pts \\+ 10 pts/week', 'AppleHealthStart')
  expect(await phone.events('[Healthkit] Accounts Page Navigate to Details')).toMatchObject([{ needsRelink: false }])

  await row(phone, 'Target 500 pts \\+ 5 pts/week').getByText('Link').click()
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

test('every kind of broken link is repaired from the sectioned layout', async ({ phone, server }) => {
  test.slow()
  giveConsents(server, 'eve')
  await storeOnPhone(phone, { linkedRetailers: { kroger: BROKEN } }, { [HAS_ACTIVATED_KEY]: 'true' })
  await startAtAccounts(phone, { user: 'eve', experiments: SECTIONED })
  await expect(headings(phone).first()).toHaveText('Connection Issues')
  await expect(phone.front.getByRole('group')).toHaveText([/^Kroger/, /^Harbor/, /^Apple Health/, /^eve@/, /^Location/])

  await row(phone, 'Kroger Verify connection').click()
  await expect(phone.front.getByRole('group', { name: 'Week of' })).toHaveCount(5)
  await pressTwice(row(phone, 'Reverify Account'))
  await answerSignIn(phone, 'Kroger')
  await press(phone, 'Done')
  await phone.expectRoute('CardLinkSettings')
  await expect(row(phone, 'Kroger Sync')).toBeVisible()
  expect(await phone.callsTo('Microblink.webviewLoginToRetailer')).toHaveLength(1)

  await row(phone, 'Harbor Credit Union Account link error').click()
  await expect(row(phone, 'Reverify Account')).toBeVisible()
  await expect(errorBadge(phone)).toHaveCount(1)
  await press(phone, 'Reverify Account')
  await phone.next('Plaid.open', 'linked')
  await press(phone, 'Continue and re-link')
  await phone.expectRoute('DataLinkManagement')
  // The card works again, so the bin no longer deletes it without a question.
  await expect
    .poll(() => phone.page.evaluate(() => window.app.store.getState().linkedAccount.plaidLinks[0].isExpired))
    .toBe(false)
  await press(phone, 'Unlink')
  await phone.expectRoute('UnlinkAccount')
  await goBack(phone)
  await expect(row(phone, 'Harbor Credit Union Automatically synced')).toBeVisible()

  await row(phone, 'eve@example.com Error, please fix').click()
  await press(phone, 'Relink Email')
  await phone.next('Microblink.loginToEmail', 'signedIn', 'eve@example.com')
  await press(phone, 'Sign In With Gmail')
  await press(phone, 'Skip For Now')
  await expect(row(phone, 'eve@example.com (Syncing|Automatically)')).toBeVisible()

  await row(phone, 'eve@example.com Fix error').click()
  await press(phone, 'Re-link')
  await phone.next('SecureLoginBridge.startLogin', 'signedIn', 'eve@example.com')
  await press(phone, 'Sign In With ChatGPT')
  await phone.expectRoute('ChatGPTLinkConsent')
  await expect(phone.front.getByRole('checkbox').first()).toBeVisible()
  for (const box of await phone.front.getByRole('checkbox').all()) await box.click({ position: { x: 28, y: 28 } })
  await press(phone, 'Agree & Continue')
  await press(phone, 'Done')
  await phone.expectRoute('ChatGPTAccountList')
  await backToAccounts(phone)
  await expect(row(phone, 'eve@example.com Connected')).toBeVisible()

  await row(phone, 'Apple Health Error, please fix').click()
  await expect(phone.front.getByText('New data synced')).toHaveCount(3)
  await press(phone, 'Reverify Account')
  await phone.expectRoute('AppleHealthError')
  server.always('GET /health/applehealth/weeklyrewards', 400)
  await goBack(phone)
  await expect.poll(() => phone.events('[Healthkit] getAppleHealthWeeklyTasks Error')).toHaveLength(1)
  await expect(phone.front.getByText('New data synced'), 'a failed reload keeps the rows').toHaveCount(3)
  await press(phone, 'Reverify Account')
  await phone.always('HealthKit.initHealthKit', 'granted')
  for (const name of ['Check Apple Health Access', 'Next', 'Next', 'Re-test Connection', 'Done'])
    await press(phone, name)
  await backToAccounts(phone)
  await expect(row(phone, 'Apple Health Automatically synced today')).toBeVisible()

  await row(phone, 'Location Rewards Verify connection').click()
  await phone.expectRoute('LocationRewardsStatus')
  const grants = { tracking: 'granted', location: 'granted', locationAlways: 'granted', notifications: 'granted' }
  await phone.page.evaluate((grants) => window.phone.memory('grants', {}).set(grants), grants)
  await backToAccounts(phone)
  await expect(row(phone, 'Location Rewards Connected')).toBeVisible()
  await expect(headings(phone).first()).toHaveText('Cards')

  const fromRows = (await phone.events(FIX_CLICKED)).filter((event) => event?.source === 'card_link_settings_new')
  expect(fromRows).toMatchObject(
    ['retailer', 'email', 'chatgpt', 'apple_health', 'location'].map((kind) => ({ error_type: `${kind}_error` })),
  )
})

test('the classic layout starts the repair of each broken link', async ({ phone, server }) => {
  giveConsents(server, 'eve')
  await storeOnPhone(phone, { linkedRetailers: { kroger: BROKEN } })
  await startAtAccounts(phone, { user: 'eve', experiments: CLASSIC })

  await card(phone, 'Account link error').getByRole('button', { name: 'Re-link' }).click()
  await phone.next('Plaid.open', 'linked')
  await press(phone, 'Continue and re-link')
  await expect(card(phone, 'Harbor Credit Union')).toBeVisible()
  await expectRowOpens(phone, 'eve@example.com Error, please fix', 'EmailLinkDetails')
  await expectRowOpens(phone, 'Apple Health Error, please fix', 'AppleHealthAccountDetails')

  await row(phone, 'Kroger Error, please fix').click()
  await press(phone, 'Remove Kroger Account Link')
  await expect(row(phone, 'Kroger 5 pts/week')).toBeVisible()
  expect(await phone.events(FIX_CLICKED)).toMatchObject([
    { source: 'card_link_settings', error_type: 'plaid_error', institution_name: 'Harbor Credit Union' },
    { source: 'card_link_settings', error_type: 'retailer_error', retailer_id: 'kroger' },
  ])
})

test('the bin unlinks an expired card, health data and a retailer of each partner', async ({ phone, server }) => {
  const eve = server.account('eve')
  const walmart = { ...BROKEN, zuviName: 'walmart', name: 'Walmart', merchantId: 101 }
  await storeOnPhone(phone, { linkedRetailers: { target: BROKEN, kroger: BROKEN }, roverLinkedRetailers: { walmart } })
  await phone.always('GoogleFit.authorise', 'refused')
  await startAtAccounts(phone, { user: 'eve', os: 'android', experiments: { ...SECTIONED, ...WITH_ROVER } })

  await fixButton(phone, 'Harbor Credit Union').click()
  await pressTwice(row(phone, 'Unlink'))
  await expect.poll(() => cardsOf(eve).cards).toEqual([])
  await phone.expectRoute('CardLinkSettings')
  await expect(phone.front).not.toContainText('Harbor Credit Union')

  await row(phone, 'Google Fit').click()
  await press(phone, 'Unlink')
  await expect(row(phone, 'Google Fit 10 pts/week')).toBeVisible()
  expect(healthOf(eve).sources).toMatchObject([{ isDeleted: false }, { isDeleted: true }])

  for (const [shop, question] of [
    ['Target', 'UnlinkRetailer'],
    ['Walmart', 'RoverUnlinkConfirm'],
  ]) {
    await row(phone, `${shop} Verify connection`).click()
    await expect(phone.front).toContainText('No sync history available yet')
    await press(phone, 'Unlink')
    await phone.expectRoute(question)
    await press(phone, 'Yes, unlink account')
    await expect(row(phone, `${shop} Earn 5 pts/week`)).toBeVisible()
  }

  await fixButton(phone, 'Kroger').click()
  await press(phone, 'Back')
  await fixButton(phone, 'Kroger').click()
  await press(phone, 'Unlink')
  await expect.poll(() => routeInFront(phone)).toMatchObject({ name: 'UnlinkRetailer', params: { retailer: 'kroger' } })
  expect(await phone.events('Delete Retailer Account')).toMatchObject([{ retailer: 'target' }, { retailer: 'kroger' }])
  expect(await phone.events('[Data Link Management] Back clicked')).toMatchObject([
    { accountType: 'retailer', source: 'connection_errors_section' },
  ])
})

test("a retailer's fix card leaves its page once, and starts one sign-in", async ({ phone, server }) => {
  giveConsents(server, 'ann')
  await storeOnPhone(phone, { linkedRetailers: { target: BROKEN } })
  await startAtAccounts(phone, { user: 'ann', experiments: SECTIONED })

  await fixButton(phone, 'Target').click()
  await pressTwice(row(phone, 'Reverify Account'))
  await phone.expectRoute('RetailerSyncLoading')
  await goBack(phone)
  await phone.expectRoute('CardLinkSettings')
  expect(await phone.events('Retailer Login Attempt')).toMatchObject([{ source: 'card_link_settings_error_list' }])
  expect(await phone.events('[Data Link Management] Relink clicked')).toHaveLength(1)
})

test('a shop that Rover serves is repaired from its row at the second try, and another from its fix card', async ({
  phone,
  server,
}) => {
  giveConsents(server, 'ann')
  const roverLinkedRetailers = {
    amazon: { ...BROKEN, zuviName: 'amazon', name: 'Amazon', merchantId: 200087 },
    walmart: { ...BROKEN, zuviName: 'walmart', name: 'Walmart', merchantId: 101 },
  }
  await storeOnPhone(phone, { roverLinkedRetailers })
  await startAtAccounts(phone, { user: 'ann', experiments: { ...SECTIONED, ...WITH_ROVER } })

  await row(phone, 'Walmart Verify connection').click()
  await press(phone, 'Reverify Account')
  await answerSignIn(phone, 'Walmart', 'Close')
  await phone.expectRoute('DataLinkManagement')
  await aMinuteLater(phone)
  await pressTwice(row(phone, 'Reverify Account'))
  await answerSignIn(phone, 'Walmart')
  await press(phone, 'Done')
  await phone.expectRoute('CardLinkSettings')
  await expect(row(phone, 'Walmart Sync')).toBeVisible()

  await fixButton(phone, 'Amazon').click()
  await press(phone, 'Reverify Account')
  await answerSignIn(phone, 'Amazon')
  await press(phone, 'Done')
  await phone.expectRoute('TaskList')
  await backToAccounts(phone)
  await expect(row(phone, 'Amazon Sync')).toBeVisible()
  await expect(headings(phone).first()).toHaveText('Cards')
  const logins = (await phone.events('Rover Login Attempt')).filter((event) => event?.source)
  expect(logins.map((event) => event?.source)).toEqual(
    ['retailer', 'retailer', 'error'].map((list) => `card_link_settings_${list}_list`),
  )
})

test('a failed reload of the tab opens no dialog over another page', async ({ phone, server }) => {
  await startAtAccounts(phone, { user: 'ann' })
  await expect.poll(() => phone.events('[ChatGPT] Accounts Fetched')).not.toEqual([])
  await phone.open('DataControlCenter')

  server.always('GET /linkedAccounts', 400)
  const failed = phone.page.waitForResponse((answer) => answer.url().endsWith('/linkedAccounts') && !answer.ok())
  await phone.page.evaluate(() => {
    window.app.store.dispatch({ type: 'getPendingTasks/fulfilled', payload: { pendingPoints: 12345 }, meta: {} })
  })
  await (await failed).finished()

  await press(phone, 'Learn More')
  await phone.expectRoute('DataControlLearnMore')
  await expect(errorDialog(phone)).toBeHidden()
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

  const restore = server.always('GET /linkedAccounts', 500)
  await phone.front.getByTestId('accounts').hover()
  await phone.page.mouse.wheel(0, -400)
  const indicator = phone.front.getByRole('progressbar', { name: 'Refreshing' })
  await expect(indicator).toBeVisible()
  await readError(phone, 'Something went wrong, please try again.')
  await expect(indicator).toBeHidden()
  await expect(card(phone, 'Harbor Credit Union')).toBeVisible()
  expect(server.calls('GET /tasks/incomplete')).toHaveLength(taskFetches)
  restore()

  await backToFeed(phone)
  await expect(card(phone, 'Corner shop')).toBeVisible()
  const fetches = server.calls('GET /chatgpt/links').length
  cardsOf(ann).cards[0].institutionName = 'Harbor Bank'
  await phone.front
    .getByRole('region', { name: 'Claims' })
    .getByRole('button', { name: /^Claim/ })
    .last()
    .click()
  await expect.poll(() => server.calls('GET /chatgpt/links').length).toBeGreaterThan(fetches)
  await backToAccounts(phone)
  await expect(card(phone, 'Harbor Bank')).toBeVisible()
})
