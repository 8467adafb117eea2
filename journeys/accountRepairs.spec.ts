import { healthOf } from '../server/api/health'
import { cardsOf } from '../server/api/linking'
import { HAS_ACTIVATED_KEY } from '../src/store/location/locationActivation'
import {
  backToAccounts,
  CLASSIC,
  errorBadge,
  expectRowOpens,
  FIX_CLICKED,
  fixButton,
  giveConsents,
  row,
  SECTIONED,
  startAtAccounts,
  storeOnPhone,
} from './support/accountsTabSteps'
import { failureFlash, pressTwice, readOpenOutcome } from './support/accountSteps'
import { tickAll } from './support/consentSteps'
import { aMinuteLater, card, routeInFront } from './support/feedSteps'
import { expect, test } from './support/journey'
import { goBack, headings, press } from './support/pageSteps'
import { answerSignIn, WITH_ROVER } from './support/shopSteps'

const BROKEN = { status: 'ERROR', hasEverLinked: true, finishedSmoothHistorical: true } as const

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
  await expect(row(phone, 'Reverify Account')).toBeHidden()
  await expect(errorBadge(phone)).toHaveCount(0)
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

  await row(phone, 'chat@example.com Fix error').click()
  await press(phone, 'Re-link')
  await phone.next('SecureLoginBridge.startLogin', 'signedIn', 'chat@example.com')
  await press(phone, 'Sign In With ChatGPT')
  await phone.expectRoute('ChatGPTLinkConsent')
  await tickAll(phone)
  await press(phone, 'Agree & Continue')
  await press(phone, 'Done')
  await phone.expectRoute('ChatGPTAccountList')
  await backToAccounts(phone)
  await expect(row(phone, 'chat@example.com Connected')).toBeVisible()

  await row(phone, 'Apple Health Error, please fix').click()
  await expect(phone.front.getByText('New data synced')).toHaveCount(3)
  await press(phone, 'Reverify Account')
  await phone.expectRoute('AppleHealthError')
  server.always('GET /health/applehealth/weeklyrewards', 400)
  await goBack(phone)
  await expect.poll(() => phone.events('[Healthkit] getAppleHealthWeeklyTasks Error')).not.toHaveLength(0)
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

test('an unlink of health data that may have worked is not called a failure', async ({ phone, server }) => {
  await startAtAccounts(phone, { user: 'eve', experiments: SECTIONED })
  await row(phone, 'Apple Health').click()
  server.next('POST /health/applehealth/disconnect', 'empty')
  server.always('GET /health/sources', 400)
  await press(phone, 'Unlink')
  await readOpenOutcome(phone, 'your Apple Health may be unlinked already')
  expect(await failureFlash(phone).count()).toBe(0)
  await backToAccounts(phone)
  await expect(phone.front).toContainText("We couldn't load your health data")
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
  await phone.expectRoute('CardLinkSettings')
  await expect(row(phone, 'Amazon Sync')).toBeVisible()
  await expect(headings(phone).first()).toHaveText('Cards')
  const logins = (await phone.events('Rover Login Attempt')).filter((event) => event?.source)
  expect(logins.map((event) => event?.source)).toEqual(
    ['retailer', 'retailer', 'error'].map((list) => `card_link_settings_${list}_list`),
  )
})
