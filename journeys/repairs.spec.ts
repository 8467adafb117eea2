import { consentsOf } from '../server/api/consents'
import { linkHealthSource } from '../server/api/health'
import { cardsOf, inboxesOf } from '../server/api/linking'
import type { LocalServer } from '../server/server'
import { HAS_ACTIVATED_KEY } from '../src/store/location/locationActivation'
import { FIX_CLICKED } from './support/accountsTabSteps'
import { backToFeed, expectFeed } from './support/feedSteps'
import { expect, test, type PhoneDriver } from './support/journey'
import { goBack } from './support/pageSteps'

const CONSOLIDATED = { NEW_CLAIM_ERROR_FLOWS: 'CONSOLIDATED' }
const HEALTH = { HEALTH_KIT_EXPERIMENT: 'test', GOOGLE_FIT_EXPERIMENT: 'test' }

const deck = (phone: PhoneDriver) => phone.front.getByRole('region', { name: 'Claims' })
const drawer = (phone: PhoneDriver) => phone.page.getByRole('dialog', { name: 'Pending connections' })
const fixButton = (phone: PhoneDriver, card: string) =>
  drawer(phone).getByRole('group', { name: card }).getByRole('button')
const params = (phone: PhoneDriver) => phone.page.evaluate(() => window.app.nav.getCurrentRoute()?.params)

/** Eve starts with an expired card and a broken inbox. */
function repairEve(server: LocalServer) {
  cardsOf(server.account('eve')).cards = []
  inboxesOf(server.account('eve')).links = []
}

// These three break on the phone; the server knows nothing of it.
const dispatch = (phone: PhoneDriver, action: { type: string; payload?: object; meta?: object }) =>
  phone.page.evaluate((action) => void window.app.store.dispatch(action), action)
async function breakRetailer(phone: PhoneDriver, retailer: string) {
  await dispatch(phone, { type: 'linkAccount/fulfilled', payload: { retailer }, meta: {} })
  await dispatch(phone, { type: 'linkedAccount/forceMicroblinkError', payload: { retailer } })
}
const breakChatGPT = (phone: PhoneDriver) => dispatch(phone, { type: 'chatGPT/linkAccount/rejected', meta: {} })
const breakLocationAtStart = (phone: PhoneDriver) =>
  phone.page.addInitScript((key) => localStorage.setItem(key, 'true'), HAS_ACTIVATED_KEY)

async function openDrawer(phone: PhoneDriver, errorCount: number) {
  await expect(deck(phone)).toContainText('Connections')
  await deck(phone)
    .getByRole('button', { name: /Fix Error|Re-verify/ })
    .click()
  await expect(drawer(phone).getByRole('group')).toHaveCount(Math.min(errorCount, 3))
}

test('each broken link has a card in the deck that starts its repair', async ({ phone, server }) => {
  linkHealthSource(server.account('eve'), 'AppleHealth')
  await breakLocationAtStart(phone)
  await phone.start({ user: 'eve', experiments: HEALTH })
  await breakChatGPT(phone)
  const cards = [
    ['Harbor Credit Union', 'LinkBank'],
    ['Apple Health', 'AppleHealthAccountDetails'],
    ['Gmail', 'EmailLinkHowItWorks'],
    ['ChatGPT', 'ChatGPTLinkHowItWorks'],
    ['Location', 'LocationRewardsStatus'],
  ]

  for (const [index, [title, route]] of cards.entries()) {
    const heading = `Claims (${cards.length - index})`
    await expect(phone.front).toContainText(heading)
    await expect(deck(phone)).toContainText(`${title}Error, please re-link`)
    await deck(phone).getByRole('button', { name: 'Fix Error' }).click()
    await phone.expectRoute(route)
    await goBack(phone)
    // The deck ignores a second press within 200 ms, and the test can be faster than that.
    await expect(async () => {
      await deck(phone).getByRole('button', { name: 'Skip' }).click()
      expect(await phone.front.textContent()).not.toContain(heading)
    }).toPass()
    await expect(deck(phone)).not.toContainText(title)
  }
  expect(await phone.events(FIX_CLICKED)).toMatchObject(
    ['plaid', 'health', 'gmail', 'chatgpt', 'location_activation'].map((kind) => ({ error_type: `${kind}_error` })),
  )
})

test('a broken location link is reported once a visit', async ({ phone, server }) => {
  repairEve(server)
  await breakLocationAtStart(phone)
  await phone.start({ user: 'eve' })
  await expectFeed(phone)
  const reports = async () => (await phone.events('Location Reward Error Shown')).length
  const before = await reports()

  await phone.toBackground()
  await phone.toForeground()

  await expect.poll(reports).toBeGreaterThan(before)
  expect(await reports()).toBe(before + 1)
})

test("Google Fit's card leads to its account", async ({ phone, server }) => {
  repairEve(server)
  linkHealthSource(server.account('eve'), 'GoogleFit')
  await phone.always('GoogleFit.authorise', 'refused')
  await phone.start({ user: 'eve', os: 'android', experiments: HEALTH })

  await expect(deck(phone)).toContainText('Google FitError, please re-link')
  await deck(phone).getByRole('button', { name: 'Fix Error' }).click()
  await phone.expectRoute('GoogleFitAccountDetails')
})

for (const [cohort, title, button, type] of [
  ['control', 'Target', 'Fix Error', 'retailer_error'],
  ['CLAIMS_NOT_ERRORS', 'Target Weekly', 'Claim', 'retailer_weekly_error_fix_claim'],
]) {
  test(`"${button}" under a broken retailer starts its sign-in, and pays nothing yet`, async ({ phone, server }) => {
    repairEve(server)
    Object.assign(consentsOf(server.account('eve')), { personalized_ads: true, anonymous_research: true })
    await phone.start({ user: 'eve', experiments: { NEW_CLAIM_ERROR_FLOWS: cohort } })
    await expectFeed(phone)
    await breakRetailer(phone, 'target')

    await expect(deck(phone).getByRole('group')).toHaveAccessibleName(title)
    await deck(phone).getByRole('button', { name: button, exact: true }).click()

    await phone.expectRoute('RetailerSyncLoading')
    expect(await phone.events(FIX_CLICKED)).toMatchObject([{ error_type: type, retailer_id: 'target' }])
    expect(server.calls('PUT /tasks/:id')).toEqual([])
  })
}

test("a press on a retailer's card itself starts its sign-in", async ({ phone, server }) => {
  repairEve(server)
  await phone.start({ user: 'eve', experiments: CONSOLIDATED })
  await breakRetailer(phone, 'target')

  await deck(phone)
    .getByRole('button', { name: /Target/ })
    .click()
  await phone.expectRoute('RetailerSyncLoading')
  expect(await phone.events(FIX_CLICKED)).toEqual([])
})

test('an expired card is linked again, at the second try, and leaves the deck', async ({ phone, server }) => {
  await phone.start({ user: 'eve' })
  await expect(phone.front).toContainText('Claims (2)')
  await deck(phone).getByRole('button', { name: 'Fix Error' }).click()
  const relink = phone.front.getByRole('button', { name: 'Continue and re-link' })

  await phone.next('Plaid.open', 'error')
  await relink.click()
  await expect.poll(() => server.calls('GET /plaid/link/:id')).toHaveLength(2)
  expect(server.calls('POST /plaid/relink/:id')).toEqual([])

  await phone.next('Plaid.open', 'linked')
  await relink.click()
  await expect(phone.front).toContainText('Claims (1)')
  await expect(deck(phone)).not.toContainText('Harbor Credit Union')
  const events = await phone.events('Account Relink Attempted Success')
  expect(events).toHaveLength(1)
  expect(JSON.stringify(events)).not.toContain('public-token')
})

test('after a re-link that was closed without an error, the server says whether it worked', async ({
  phone,
  server,
}) => {
  await phone.start({ user: 'eve' })
  await deck(phone).getByRole('button', { name: 'Fix Error' }).click()
  await phone.next('Plaid.open', 'closed')
  await phone.front.getByRole('button', { name: 'Continue and re-link' }).click()
  await expect.poll(() => server.calls('POST /plaid/relink/:id')).toHaveLength(1)
  await expect(deck(phone)).not.toContainText('Harbor Credit Union')
})

test('without a card to repair, the same page links a new one', async ({ phone, server }) => {
  await phone.start({ user: 'ben' })
  await phone.open('LinkBank', { isRelink: true })
  await phone.next('Plaid.open', 'linked')
  await phone.front.getByRole('button', { name: 'Link Purchases' }).click()
  await phone.expectRoute('TaskList')
  expect(cardsOf(server.account('ben')).cards).toHaveLength(1)
})

test('the drawer comes back with what remains to repair, until the user closes it', async ({ phone, server }) => {
  await phone.start({ user: 'eve', experiments: CONSOLIDATED })
  await openDrawer(phone, 2)

  await expect(fixButton(phone, 'Harbor Credit Union')).toHaveText('Re-link')
  await fixButton(phone, 'Harbor Credit Union').click()
  await phone.expectRoute('DataLinkManagement')
  await expect(drawer(phone)).toBeHidden()
  expect(await params(phone)).toMatchObject({ accountType: 'plaid', title: 'Harbor Credit Union' })
  cardsOf(server.account('eve')).cards[0].isExpired = false
  await goBack(phone)
  await expect(drawer(phone).getByRole('group')).toHaveText([/eve@example.com.*Fix Error/])

  await fixButton(phone, 'eve@example.com').click()
  await phone.expectRoute('EmailLinkHowItWorks')
  await expect(drawer(phone)).toBeHidden()
  expect(await phone.events('[Gmail] Connection Error Fix Clicked')).toHaveLength(1)
  await goBack(phone)

  await drawer(phone).getByRole('button', { name: 'Close' }).click()
  await breakChatGPT(phone)
  await expect(deck(phone)).toContainText('Connections')
  await expect(drawer(phone)).toBeHidden()

  await openDrawer(phone, 2)
  await fixButton(phone, 'ChatGPT').click()
  await phone.expectRoute('ChatGPTLinkHowItWorks')
  await expect(drawer(phone)).toBeHidden()

  await phone.page.evaluate((key) => localStorage.setItem(key, 'true'), HAS_ACTIVATED_KEY)
  await goBack(phone)
  await fixButton(phone, 'Location Rewards').click()
  await phone.expectRoute('LocationRewardsStatus')
})

test('a drawer that is dragged down comes back at the next visit', async ({ phone }) => {
  await phone.start({ user: 'eve', experiments: CONSOLIDATED })
  await openDrawer(phone, 2)
  expect(await phone.events(FIX_CLICKED)).toMatchObject([
    { error_type: 'consolidated_connection_error', error_count: 2 },
  ])

  await drawer(phone).hover() // waits until it stops moving
  const { x, y, width } = (await drawer(phone).boundingBox())!
  const { mouse } = phone.page
  await mouse.move(x + width / 2, y - 10)
  await mouse.down()
  await mouse.move(x + width / 2, y + 240, { steps: 10 })
  await mouse.up()
  await expect(drawer(phone)).toBeHidden()

  await phone.open('ChallengesHome')
  await phone.expectRoute('ChallengesHome')
  await backToFeed(phone)
  await expect(drawer(phone).getByRole('group')).toHaveCount(2)
})

test('a drawer that is closed as another link breaks is gone, however busy the phone', async ({ phone }) => {
  await phone.start({ user: 'eve', experiments: CONSOLIDATED })
  for (const [retailer, delay] of [
    ['target', 130],
    ['kroger', 160],
    ['costco', 190],
  ] as const) {
    await dispatch(phone, { type: 'linkAccount/fulfilled', payload: { retailer }, meta: {} })
    await deck(phone).getByRole('button', { name: 'Fix Error' }).click()
    const close = drawer(phone).getByRole('button', { name: 'Close' })
    await close.hover() // waits until it stops moving
    await close.evaluate(
      async (close: HTMLElement, { retailer, delay }) => {
        // What React has put off comes late.
        const { postMessage } = MessagePort.prototype
        MessagePort.prototype.postMessage = function (message: unknown) {
          setTimeout(() => postMessage.call(this, message), delay)
        }
        close.click()
        window.app.store.dispatch({ type: 'linkedAccount/forceMicroblinkError', payload: { retailer } })
        await new Promise((resolve) => setTimeout(resolve, 1000))
        MessagePort.prototype.postMessage = postMessage
      },
      { retailer, delay },
    )
    await expect(drawer(phone)).toBeHidden()
  }
})

test('of many errors the drawer shows three, and "View all" leads to the accounts', async ({ phone, server }) => {
  linkHealthSource(server.account('eve'), 'GoogleFit')
  await phone.always('GoogleFit.authorise', 'refused')
  await phone.start({
    user: 'eve',
    os: 'android',
    experiments: { ...CONSOLIDATED, ...HEALTH, ERROR_CARD_DESIGN: 'RED_RE_VERIFY' },
  })
  await breakRetailer(phone, 'target')
  await openDrawer(phone, 4)
  await expect(drawer(phone).getByRole('group')).toHaveText(
    ['Target', 'Harbor Credit Union', 'Google Fit'].map((title) => `${title}Verify connectionRe-verify`),
  )

  for (const [card, accountType] of [
    ['Target', 'retailer'],
    ['Google Fit', 'google_fit'],
  ]) {
    await fixButton(phone, card).click()
    await phone.expectRoute('DataLinkManagement')
    await expect(drawer(phone)).toBeHidden()
    expect(await params(phone)).toMatchObject({ accountType, subtitle: expect.stringMatching(/earn \d+ pts\/week$/) })
    expect((await phone.events(FIX_CLICKED)).at(-1)).toMatchObject({ error_type: `${accountType}_error` })
    await goBack(phone)
  }

  await drawer(phone).getByRole('button', { name: 'View all' }).click()
  await phone.expectRoute('CardLinkSettings')
  await expect(drawer(phone)).toBeHidden()
})
