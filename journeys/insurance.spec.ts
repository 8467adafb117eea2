/*
 * Follows auto insurance from the card on Home through the Trellis widget to the quotes and the
 * saved policy. One test goes the whole way through the widget; others put a linked account on the
 * server to reach the quotes directly. The rest hold or fail single requests, or block the
 * widget's script, to check that the user can always leave or try again. Answers have to be held
 * or failed before the page that asks for them opens.
 */
import { featuresOf } from '../server/api/finance'
import { insuranceOf } from '../server/api/insurance'
import { card, expectFeed } from './support/feedSteps'
import { expect, test, type PhoneDriver } from './support/journey'
import { button, heading } from './support/pageSteps'
import { closeBrowser } from './support/partnerSteps'

const openFlow = (phone: PhoneDriver, name: string) =>
  card(phone, 'Auto Insurance').getByRole('button', { name }).click()

/** From the steps page through the widget, back to Home. */
async function finishWidget(phone: PhoneDriver, outcome: string) {
  await phone.expectRoute('InsuranceSavingsHowItWorks')
  await button(phone, 'Continue').click()
  const widget = phone.page.frameLocator('iframe[title="Trellis"]')
  // The heading has to be on screen, not merely rendered in the frame.
  await expect(widget.getByRole('heading')).toBeInViewport()
  await widget.getByRole('button', { name: outcome }).click()
  await phone.expectRoute('TaskList')
}

test('insurance is given up, entered by hand and linked, and the quotes follow', async ({ phone, server }) => {
  // Triples the time limit, as this journey passes through the widget three times.
  test.slow()
  insuranceOf(server.account('ann')).searchMs = 0
  await phone.start({ user: 'ann' })
  await expectFeed(phone)

  // After giving up, the card still says 'Lower Rate', so the loop can open it again. Only the
  // entry by hand turns it into 'View Quotes'.
  for (const outcome of ['Give up on the way', 'Enter by hand, to the end']) {
    await openFlow(phone, 'Lower Rate')
    await button(phone, 'Continue').click()
    await finishWidget(phone, outcome)
  }

  server.next('GET /insurance/offers', 400)
  await openFlow(phone, 'View Quotes')
  await expect(button(phone, 'Get Started')).toBeVisible()
  await phone.front.getByText('Try again').click()
  await expect(card(phone, 'Pine Ridge Auto')).toBeVisible()
  // An account entered by hand has no linked policy, so none may be asked for until the login
  // below.
  expect(server.calls('GET /insurance/policies')).toEqual([])
  await button(phone, 'Link Existing Policy').click()
  await finishWidget(phone, 'Link by login')
  // The link has to reach the store before the quotes are opened again, or the page could still
  // treat the account as unlinked.
  await expect
    .poll(() => phone.page.evaluate(() => window.app.store.getState().autoInsurance.accounts[0].isLinked))
    .toBe(true)

  await openFlow(phone, 'View Quotes')
  await expect(card(phone, 'Your policy')).toHaveText(/Harbor Mutual.*Toyota, Camry, 2019.*\$190\/mo/)
  await expect(card(phone, 'Pine Ridge Auto')).toContainText('Save $83/mo')
  await button(phone, '$106/mo').click()
  expect(await closeBrowser(phone)).toBe('/insurance-quote/1')
  await button(phone, 'View Offer').click()
  expect(await closeBrowser(phone)).toBe('/insurance-ad')
  expect(await phone.events('Tap on Trellis Offer')).toMatchObject([{ type: 'quote' }, { type: 'ad' }])
  // Two connections for three visits: the one given up sends nothing, the one by hand is unlinked
  // and the login is linked.
  expect(server.calls('POST /insurance/connect').map(({ body }) => body.isLinked)).toEqual([false, true])
})

test('no link replaces the insurer’s window, and a tap on an offer opens it once', async ({ phone }) => {
  await phone.start({ user: 'ann' })
  await phone.open('InsuranceSavings', { screen: 'InsuranceSavingsHowItWorks' })
  await button(phone, 'Continue').click()
  const widget = phone.page.frameLocator('iframe[title="Trellis"]')
  await widget.getByRole('link', { name: 'A page in its place' }).click()
  await widget.getByRole('link', { name: 'A page in a new window' }).click()
  expect(await closeBrowser(phone)).toBe('/insurance-offer')
  // This button belongs to the widget, so finding it shows that neither link has put another page
  // in the frame.
  await widget.getByRole('button', { name: 'Tap an offer' }).click()
  expect(await closeBrowser(phone)).toBe('/insurance-offer')
  // Three taps make two openings: one for the two links together and one for the offer.
  expect(await phone.callsTo('InAppBrowser.open')).toHaveLength(2)
})

for (const os of ['ios', 'android'] as const) {
  test(`on ${os}, a widget that does not load says so, can be left, and opens at the next try`, async ({ phone }) => {
    const failure = phone.front.getByText("We couldn't load the insurance quotes.")
    // Blocks the script before the app starts, so that the widget cannot load at the first visit.
    await phone.page.route('**/trellis.js', (route) => route.abort())
    await phone.start({ user: 'ann', os })
    await phone.open('InsuranceSavings', { screen: 'InsuranceSavingsHowItWorks' })
    await button(phone, 'Continue').click()
    await expect(failure).toBeVisible()
    await button(phone, 'Back').click()
    await phone.expectRoute('InsuranceSavingsHowItWorks')

    await button(phone, 'Continue').click()
    await expect(failure).toBeVisible()
    // The block is lifted while the failure is showing, so 'Try again' has to load the script anew
    // without leaving the page.
    await phone.page.unroute('**/trellis.js')
    await phone.front.getByText('Try again').click()
    await expect(phone.page.frameLocator('iframe[title="Trellis"]').getByRole('heading')).toBeInViewport()
  })
}

test('slow or failing policies and quotes leave a way out, and the last quotes stay', async ({ phone, server }) => {
  Object.assign(insuranceOf(server.account('ann')), { searchMs: 0, accounts: [{ connectionId: 'c', isLinked: true }] })
  // Lets the test skip the six seconds after which the waiting text changes.
  await phone.page.clock.install()
  await phone.start({ user: 'ann' })
  await expectFeed(phone)

  const sendPolicies = server.hold('GET /insurance/policies')
  await openFlow(phone, 'View Quotes')
  await expect(heading(phone, 'Save on Auto Insurance')).toBeVisible()
  await expect(phone.front.getByRole('progressbar')).toBeVisible()
  // The quotes have arrived while the policies are still held: the two are fetched side by side,
  // yet the page keeps its progress bar until both are there.
  await expect.poll(() => phone.events('Offers Loaded')).toHaveLength(1)
  await button(phone, 'Close').click()
  await phone.expectRoute('TaskList')
  sendPolicies()

  // The failure is prepared first and then held back, so the page waits for a while before the
  // request fails.
  server.next('GET /insurance/offers', 400)
  const failOffers = server.hold('GET /insurance/offers')
  await openFlow(phone, 'View Quotes')
  await expect(phone.front.getByRole('progressbar', { name: 'Loading offers' })).toBeVisible()
  await phone.page.clock.fastForward(6000)
  await expect(phone.front.getByText('Hang tight...')).toBeVisible()
  failOffers()
  // This request failed, so the card can only come from the quotes loaded at the earlier visit.
  await expect(card(phone, 'Pine Ridge Auto')).toBeVisible()
  await expect(phone.front.getByText('Save on average $700/yr.')).toBeVisible()

  // The return to the foreground asks for the policies again. Their failure must leave a page with
  // a working 'Close'.
  server.next('GET /insurance/policies', 400)
  await phone.toBackground()
  await phone.toForeground()
  await expect(heading(phone, 'Save on Your Auto Insurance')).toBeVisible()
  await button(phone, 'Close').click()
  await phone.expectRoute('TaskList')
})

test('the quotes come when the accounts arrive after the page', async ({ phone, server }) => {
  Object.assign(insuranceOf(server.account('ann')), { searchMs: 0, accounts: [{ connectionId: 'c', isLinked: true }] })
  const sendAccounts = server.hold('GET /insurance/accounts')
  await phone.start({ user: 'ann' })
  // Makes sure that the accounts have been asked for and are still held, so the page opens without
  // them.
  await expect.poll(() => server.calls('GET /insurance/accounts')).not.toEqual([])
  await phone.open('InsuranceSavings')
  await expect(heading(phone, 'Save on Your Auto Insurance')).toBeVisible()
  // Nothing is pressed after this, so the page has to notice the accounts and fetch the quotes by
  // itself.
  sendAccounts()
  await expect(card(phone, 'Pine Ridge Auto')).toBeVisible()
})

test('a saved policy shows although Home has no insurance card', async ({ phone, server }) => {
  const ann = server.account('ann')
  Object.assign(insuranceOf(ann), { searchMs: 0, accounts: [{ connectionId: 'c', isLinked: true }] })
  // Without features Home shows no insurance card, so the page cannot count on that card to have
  // loaded the accounts.
  featuresOf(ann).items = []
  await phone.start({ user: 'ann' })
  await expectFeed(phone)
  await phone.open('InsuranceSavings')
  await expect(card(phone, 'Your policy')).toBeVisible()
})
