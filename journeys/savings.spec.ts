import { bankFeesOf, featuresOf } from '../server/api/finance'
import { insuranceOf } from '../server/api/insurance'
import { cardsOf } from '../server/api/linking'
import { failureFlash, pressTwice, readError, sendCode, sendNumber } from './support/accountSteps'
import { aMinuteLater, card, expectFeed } from './support/feedSteps'
import { openFromSidebar } from './support/frameSteps'
import { expect, test } from './support/journey'
import { button, heading } from './support/pageSteps'
import { closeBrowser } from './support/partnerSteps'

const REOPEN = /Open again/

test('a refund letter goes from the bank’s card to the clipboard', async ({ phone, server }) => {
  const ann = server.account('ann')
  await phone.start({ user: 'ann' })
  await expectFeed(phone)
  await card(phone, 'Summit Savings').getByRole('button', { name: 'Get Refund' }).click()
  await expect(phone.front.getByRole('listitem')).toHaveCount(3)
  await button(phone, 'View All').click()
  await expect(phone.front.getByRole('listitem')).toHaveCount(8)

  await phone.front.getByRole('link', { name: 'See fees breakdown' }).click()
  const sheet = phone.page.getByRole('dialog', { name: 'Current bank fees breakdown' })
  await sheet.getByRole('button', { name: 'Sign Up' }).click()
  expect(await closeBrowser(phone)).toBe(`/current?subId1=${ann.user.id}`)
  await expect(sheet).toBeHidden()
  expect(await phone.events('[BankFeeBeta] Affiliate Link Clicked')).toMatchObject([
    { bank: 'Current', source: 'FeeBreakdown' },
  ])

  await button(phone, 'Claim Refund').click()
  await phone.next('Clipboard.setText', 'failure')
  await button(phone, 'Copy Message').click()
  await expect(failureFlash(phone)).toBeVisible()
  await button(phone, 'Copy Message').click()
  await expect(button(phone, 'Message Copied To Clipboard!')).toBeVisible()
  const [letter] = (await phone.callsTo('Clipboard.setText')).at(-1)!
  expect(letter).toMatch(/^Hi Summit Savings Support Team -.*\$96\.75.*(\n• [^\n]+){8}\n\nThanks a ton,\nAnn$/s)

  // As when a refresh no longer lists the bank.
  await phone.page.evaluate(
    (payload) => window.app.store.dispatch({ type: 'getBankFeeSummary/fulfilled', payload, meta: {} }),
    bankFeesOf(ann).slice(0, 1),
  )
  await phone.expectRoute('TaskList')
})

test('the fees of a bank leave Home with its card', async ({ phone, server }) => {
  const ann = server.account('ann')
  await phone.start({ user: 'ann' })
  await expectFeed(phone)
  await expect(card(phone, 'Summit Savings')).toBeVisible()
  server.always('GET /bankFee/summary', { status: 200, body: bankFeesOf(ann).slice(0, 1) })
  await phone.page.evaluate(
    (payload) => window.app.store.dispatch({ type: 'deletePlaidLink/fulfilled', payload, meta: {} }),
    cardsOf(ann).cards[0].id,
  )
  await expect(card(phone, 'Summit Savings')).toBeHidden()
  await expect(card(phone, 'Harbor Credit Union')).toBeVisible()
})

test('each partner page leads to its partner, waits, and returns to Home', async ({ phone, server }) => {
  test.slow()
  const { user } = server.account('ann')
  Object.assign(user, { email: 'ann+bills@example.com', lastName: 'Lee & Co' })
  await phone.start({ user: 'ann' })
  await expectFeed(phone)

  for (const [title, address, exitEvent] of [
    [
      'Life Insurance',
      '/haven/get-started?utm_source=zuvi&utm_medium=partner&utm_campaign=leadgen_2022&utm_click_id=',
      'LifeInsurance Exit - Haven',
    ],
    ['Auto Loan Refi', '/auto-loan/1/2/3?subId1=', 'AutoLoan Exit'],
    ['Pay off credit cards', '/personal-loan/code?subId1=', 'PersonalLoan Exit'],
  ]) {
    await card(phone, title).getByRole('button').click()
    await pressTwice(button(phone, 'Continue'))
    expect(await closeBrowser(phone)).toBe(address + user.id)
    await expect(heading(phone, /Stay tuned/)).toBeVisible()
    await expect(button(phone, 'Close')).toBeHidden()
    await button(phone, 'Exit').click()
    await phone.expectRoute('TaskList')
    expect(await phone.events(exitEvent)).toHaveLength(1)
  }
  expect(await phone.callsTo('InAppBrowser.open')).toHaveLength(3)

  await phone.open('BillNegotiation')
  await expect(card(phone, 'Northwind Mobile')).toContainText('$55 / year')
  await button(phone, 'Continue').click()
  await phone.expectRoute('BillNegotiationHowItWorks')
  await phone.next('InAppBrowser.isAvailable', 'unavailable')
  await phone.next('AddressOpener.open', 'opened')
  await button(phone, 'Continue').click()
  await expect(heading(phone, 'Stay tuned from Billfixers')).toBeVisible()
  expect(await phone.callsTo('AddressOpener.open')).toHaveLength(1)
  await button(phone, REOPEN).click()
  expect(await closeBrowser(phone)).toBe(
    '/billfixers?email=ann%2Bbills%40example.com&firstName=Ann&lastName=Lee%20%26%20Co&partner_referral_code=zuvi',
  )
  await button(phone, 'Exit').click()
  await phone.expectRoute('TaskList')
})

test('a browser that never answers holds nobody on a page without a back gesture', async ({ phone }) => {
  await phone.start({ user: 'ann' })
  await expectFeed(phone)
  await phone.always('InAppBrowser.isAvailable', 'silence')

  await phone.open('LifeInsurance')
  await button(phone, 'Continue').click()
  await expect(heading(phone, 'Loading...')).toBeVisible()
  await button(phone, 'Close').click()
  await phone.expectRoute('TaskList')

  await phone.open('CreditBoost')
  await phone.front.getByRole('link', { name: 'Learn More.' }).click()
  await button(phone, 'Close').click()
  await phone.expectRoute('TaskList')

  await phone.open('Gigwork')
  await button(phone, /Set of Wheels/).click()
  await button(phone, /Walk dogs/).click()
  await button(phone, 'Apply').click()
  await button(phone, 'Back').click()
  await phone.expectRoute('GigworkListView')
})

test('applying for a gig carries the user’s id', async ({ phone, server }) => {
  const { id } = server.account('ann').user
  await phone.start({ user: 'ann' })
  await phone.open('Gigwork')
  await button(phone, /Set of Wheels/).click()
  await button(phone, /Shopper @ Instacart/).click()
  await button(phone, 'Show Qualifications').click()
  await expect(phone.front.getByText('You need:')).toBeVisible()
  await expect(button(phone, 'Show Description')).toBeVisible()

  await button(phone, 'Apply').click()
  expect(await closeBrowser(phone)).toBe(`/instacart?s2=${id}&subId1=${id}`)
  await phone.page.getByRole('button', { name: 'Got it' }).click()
  await expect(phone.page.getByText('If you applied')).toBeHidden()
  expect(await phone.events('Gigwork Job Details Viewed')).toMatchObject([
    { job: 'Shopper @ Instacart', categroy: 'travel' },
  ])
})

for (const [height, os] of [
  [844, 'ios'],
  [640, 'android'],
] as const) {
  test(`on a screen ${height} high, the list of states opens in sight`, async ({ phone }) => {
    await phone.page.setViewportSize({ width: height === 844 ? 390 : 360, height })
    await phone.start({ user: 'ann', os })
    await phone.open('CreditBoostUserInfo')
    await button(phone, 'State').click()
    await expect(button(phone, 'AA')).toBeInViewport({ ratio: 1 })
    await expect(button(phone, 'AL')).toBeInViewport({ ratio: 1 })
  })
}

test('the credit form survives wrong input, a trip out of the app and a refused token', async ({ phone, server }) => {
  test.slow()
  const TOKEN = 'POST /experian/fetchToken'
  const field = (name: string) => phone.front.getByRole('textbox', { name })
  async function fillAddress() {
    await button(phone, 'Get Started').click()
    await field('Address Line 1').fill('1 Main St')
    await field('City').fill('Reno')
    await button(phone, 'State').click()
    await button(phone, 'NV').click()
    await field('Zip Code').fill('89501')
  }
  await phone.start({ user: 'ann' })
  await expectFeed(phone)
  await card(phone, 'FICO® Score').getByRole('button').click()

  await fillAddress()
  const sendLateToken = server.hold(TOKEN)
  await button(phone, 'Continue').click()
  await expect.poll(() => server.calls(TOKEN)).toHaveLength(1)
  await button(phone, 'Back').click()
  await phone.expectRoute('CreditBoostHowItWorks')
  sendLateToken()

  await fillAddress()
  await expect(field('Phone Number')).toHaveValue('+12133734253')
  for (const [name, wrong, right, message] of [
    ['Email', 'ann@', 'credit@example.com', 'The email address you provided is not valid'],
    ['Phone Number', '123', '(213) 373-4253', 'The phone number you provided is not valid'],
    ['Phone Number', '+91 98765 43210', '(213) 373-4253', 'The phone number you provided is not valid'],
  ]) {
    await field(name).fill(wrong)
    await button(phone, 'Continue').click()
    await expect(phone.front.getByRole('alert')).toHaveText(message)
    await expect(button(phone, 'Continue')).toBeDisabled()
    await field(name).fill(right)
  }

  server.account('ann').user.lastName = 'Park'
  await phone.toBackground()
  await aMinuteLater(phone)
  await phone.toForeground()
  await expect(field('Last Name')).toHaveValue('Park')
  await expect(field('Email')).toHaveValue('credit@example.com')

  server.next(TOKEN, 400)
  await button(phone, 'Continue').click()
  await readError(phone, 'Something went wrong, please try again.')
  expect(await phone.callsTo('InAppBrowser.open')).toEqual([])

  await pressTwice(button(phone, 'Continue'))
  expect(await closeBrowser(phone)).toMatch(/^\/experian\/registration\/\?dAuth=true&.*&load=/)
  await pressTwice(button(phone, REOPEN))
  await closeBrowser(phone)
  expect(server.calls(TOKEN)).toHaveLength(4)
  expect(server.calls(TOKEN).at(-1)?.body.customer).toEqual({
    currentAddress: { street: '1 Main St', city: 'Reno', state: 'NV', zip: '89501' },
    email: 'credit@example.com',
    name: { first: 'Ann', last: 'Park' },
    phone: { area: '213', city: '373', number: '4253' },
  })
  await button(phone, 'Exit').click()
  await phone.expectRoute('TaskList')
})

test('a feature’s form opens from its link and is recorded; without a form the page closes', async ({
  phone,
  server,
}) => {
  const ann = server.account('ann')
  ann.user.firstName = "D'Ann"
  await phone.start({ user: 'ann' })
  await expectFeed(phone)

  await phone.open('FeatureFeedbackSurvey', { featureName: 'Unknown' })
  await expect(phone.page.getByRole('alert')).toContainText("The survey isn't available right now.")
  await phone.expectRoute('TaskList')

  await phone.emit('Branch.link', { params: { '+non_branch_link': 'zuvi://open?savings=BankFee' } })
  const form = phone.page.frameLocator('iframe[title="Survey"]').frameLocator('iframe')
  await expect(form.locator('code')).toContainText(
    `/to/BankFee-form#userid=${ann.user.id}&emailaddress=ann%40example.com&firstname=D%27Ann&typeform-welcome=0`,
  )
  await form.getByRole('button', { name: 'Submit twice' }).click()
  await expect(heading(phone, 'Thanks for letting us know!')).toBeVisible()
  await expect.poll(() => phone.events('feature_survey_complete')).toMatchObject([{ featureName: 'BankFee' }])
  expect(featuresOf(ann).interactions.get('BankFee')).toBe('FEATURE_FORM_SURVEY_COMPLETED')
  await button(phone, 'Continue').click()
  await phone.expectRoute('TaskList')
})

test('the next person on the phone sees none of the last one’s savings', async ({ phone, server }) => {
  insuranceOf(server.account('ann')).accounts.push({ connectionId: 'c', isLinked: true })
  await phone.start({ user: 'ann' })
  await expect(button(phone, 'View Quotes')).toBeVisible()
  await expect(heading(phone, 'Bank Fees')).toBeVisible()

  await openFromSidebar(phone, 'Log Out')
  await phone.expectRoute('Launch')
  for (const call of ['GET /features', 'GET /bankFee/summary', 'GET /insurance/accounts']) server.hold(call)
  await phone.open('PhoneSignin')
  await sendNumber(phone, server.account('ben').user.phoneNumber.slice(2))
  await sendCode(phone)
  await expectFeed(phone)

  await expect(card(phone, 'FICO® Score')).toBeVisible()
  await expect(card(phone, 'Auto Insurance')).toBeHidden()
  await expect(heading(phone, 'Bank Fees')).toBeHidden()
  await phone.open('InsuranceSavings')
  await expect(heading(phone, 'Save on Your Auto Insurance')).toBeVisible()
})
