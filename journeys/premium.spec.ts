import { premiumChangesOf } from '../server/api/onboarding'
import { doubleTap } from './support/doubleTap'
import { expect, test, type PhoneDriver } from './support/journey'
import { onboardingDriver } from './support/onboardingSteps'

const INTRO = 'Earn more with Zuvi Premium'
const WAIT_LIST = "You're on the Zuvi Premium waitlist, stay tuned!"
const FEATURES = ['Double points', 'Cash out sooner', 'The best surveys first']

const events = (phone: PhoneDriver, name: string) => phone.events(`[PremiumFakeDoor] ${name}`)

async function startAtOffer(phone: PhoneDriver, form: string, experiments?: Record<string, string>) {
  const newcomer = onboardingDriver(phone)
  await phone.start({ user: 'cleo', experiments: { PREMIUM_FAKE_DOOR_2025_V2: form, ...experiments } })
  await newcomer.jumpTo('DataOptInFinish')
  await newcomer.button('Continue').click()
  return newcomer
}

/** Everything outside the pages themselves. Events and the crash log are among the phone's calls. */
const heldOnThePhone = ({ page }: PhoneDriver) =>
  page.evaluate(() =>
    JSON.stringify([
      window.app.store.getState(),
      window.app.nav.getRootState(),
      window.phone.calls,
      [{ ...localStorage }, { ...sessionStorage }, document.cookie, location.href, history.state],
    ]),
  )

async function readFeatures(phone: PhoneDriver) {
  for (const feature of FEATURES) await onboardingDriver(phone).press(feature, 'Next')
}

test('a trial at a price of one’s own ends on the wait list, and then in the app', async ({ phone, server }) => {
  const { press, sees, button, field } = await startAtOffer(phone, 'test', {
    PREMIUM_FAKE_DOOR_PRICE_SLIDER_2025: 'test',
  })
  await expect(phone.front.getByText('Get 14 days free and then $5.99/mo')).toBeVisible()
  await press(INTRO, 'Try For Free')
  await press(FEATURES[0], 'Back')
  await press(INTRO, 'Try For Free')
  await readFeatures(phone)
  expect(await events(phone, 'HowItWorks Page Next Clicked')).toMatchObject([
    { featurePage: FEATURES[0], isLastPage: false },
    { featurePage: FEATURES[1], isLastPage: false },
    { featurePage: FEATURES[2], isLastPage: true, isOnboarding: true },
  ])

  await press("We're In This Together.", 'Back')
  await press(FEATURES[2], 'Next')
  await phone.front.getByRole('radio', { name: '$4.99' }).click()
  await button('Choose a custom amount').click()
  await expect(phone.front.getByText('$4.99/mo')).toBeVisible()
  await phone.front.getByRole('slider').press('End')
  await button('Continue').click()

  await sees('Start Your Subscription')
  await expect(phone.front.getByText('2 weeks free and then $9.99/mo')).toBeVisible()
  await expect(button('Start Trial for $0.00')).toBeDisabled()
  await field('Card Number').click()
  await sees(WAIT_LIST)
  await expect(phone.front.getByText('No payment information was collected')).toBeVisible()
  await phone.back()
  await field('Card Number').click()

  server.next('POST /user/update', 400)
  await press(WAIT_LIST, 'Start Using Zuvi')
  await expect(phone.page.getByRole('alert')).toContainText('There has been an error')
  const release = server.hold('POST /user/update')
  await button('Start Using Zuvi').click()
  await expect(button('Start Using Zuvi')).toHaveAttribute('aria-busy', 'true')
  release()
  await phone.expectRoute('TaskList')
  const twice = Array.from({ length: 2 }, () => ({ isOnboarding: true, price: 9.99 }))
  expect(await events(phone, 'PremiumPayment Page CTA Clicked')).toMatchObject(twice)
  expect(await events(phone, 'PremiumFinish Page CTA Clicked')).toMatchObject(twice)
})

test('a plan asks for identity and card, and nothing typed leaves the screen', async ({ phone }) => {
  const traces: unknown[] = []
  phone.page.on('request', (request) => traces.push(request.url(), request.headers(), request.postData()))
  phone.page.on('console', (line) => traces.push(line.text()))
  const { press, sees, button, field } = await startAtOffer(phone, 'plans')
  await expect(phone.front.getByText('Starting at $10/mo')).toBeVisible()
  await press(INTRO, 'Get Started')
  await readFeatures(phone)

  await expect(phone.front.getByRole('radio', { checked: true })).toContainText('Most popular')
  await phone.front.getByRole('radio', { name: '$40/mo' }).click()
  await button('Select Plan').click()

  const number = field('Social Security Number')
  await expect(number).toHaveAttribute('autocomplete', 'off')
  await number.pressSequentially('731x58264')
  await expect(button('Verify')).toBeDisabled()
  await number.pressSequentially('90')
  await expect(number).toHaveValue('731-58-2649')
  await button('Verify').click()

  await sees('Add Your Debit Card')
  await expect(phone.front.getByText('$912 in savings over 24 months')).toBeVisible()
  await expect(phone.front.getByText('$40/mo, no hidden fees')).toBeVisible()
  await expect(phone.front.locator('input[autocomplete=off]')).toHaveCount(4)
  await field('Name on Card').click()
  await phone.page.keyboard.type('Cleopatra')
  await sees(WAIT_LIST)
  traces.push(await heldOnThePhone(phone))
  await phone.back()
  // As a password manager fills a field: without giving it the focus.
  await field('Card Number').evaluate((input: HTMLInputElement) => {
    Reflect.set(HTMLInputElement.prototype, 'value', '4111111111111111', input)
    input.dispatchEvent(new Event('input', { bubbles: true }))
  })
  await expect(field('Card Number')).toHaveValue('')
  await expect(field('Name on Card')).toHaveValue('')
  await button('Back').click()
  await press('Verify Your Identity', 'Verify')
  await field('CVC').click()
  await press(WAIT_LIST, 'Start Using Zuvi')
  await phone.expectRoute('TaskList')

  expect(await events(phone, 'BundleSelection Page CTA Clicked')).toMatchObject([
    { bundlePrice: '$40/mo', period: '24 months', savings: '$912', isOnboarding: true },
  ])
  const verified = { isOnboarding: true, appState: 'active' }
  expect(await events(phone, 'SocialSecurity Page CTA Clicked')).toEqual([verified, verified])
  traces.push(await heldOnThePhone(phone))
  expect(JSON.stringify(traces).match(/731-?58-?26|58-?2649\b|Cleopatra|4111 ?1111/g)).toBeNull()
})

test('without a trial and without a plan, the payment page promises no savings', async ({ phone, server }) => {
  premiumChangesOf(server.account('ann')).freeTrial = false
  await phone.start({ user: 'ann' })
  await phone.open('PremiumFakeDoor')
  await onboardingDriver(phone).press(INTRO, 'Get Started')
  await readFeatures(phone)
  await expect(phone.front.getByText('$5.99/mo, no hidden fees')).toBeVisible()
  await expect(phone.front.getByText('in savings over')).toBeHidden()
})

test('"Skip" ends onboarding once, however often it is pressed', async ({ phone, server }) => {
  const { sees, button } = await startAtOffer(phone, 'test')
  await sees(INTRO)
  const release = server.hold('POST /user/update')
  await button('Skip').dblclick()
  await expect(button('Skip').getByRole('progressbar')).toBeVisible()
  await button('Try For Free').click()
  release()
  await phone.expectRoute('TaskList')
  await expect.poll(() => events(phone, 'Onboarding Intro Page Skip Clicked')).toMatchObject([{ isOnboarding: true }])
  expect(await phone.events('Complete Onboarding')).toHaveLength(1)
  expect(await events(phone, 'Intro Page Try for Free Clicked')).toEqual([])
})

test('an offer that cannot be fetched still leads into the app', async ({ phone, server }) => {
  server.always('GET /bundle/fakedoor', 404)
  const { press, button } = await startAtOffer(phone, 'test')
  await button('Get Started').click()
  await button('Next').click()
  await press(WAIT_LIST, 'Start Using Zuvi')
  await phone.expectRoute('TaskList')
})

test('in the app the offer can be closed, or walked to its end, and changes nothing', async ({ phone, server }) => {
  const { press, button, field } = onboardingDriver(phone)
  await phone.start({ user: 'ann', experiments: { PREMIUM_FAKE_DOOR_PRICE_SLIDER_2025: 'test' } })
  await phone.open('PremiumFakeDoor')
  await press(INTRO, 'Close')
  await phone.expectRoute('TaskList')

  await phone.open('PremiumFakeDoor')
  await press(INTRO, 'Try For Free')
  await readFeatures(phone)
  await field('Expiry Date').click()
  await press(WAIT_LIST, 'Continue')
  await phone.expectRoute('TaskList')

  const supportLink = `${server.url}/site/help/credit`
  Object.assign(premiumChangesOf(server.account('ann')), {
    introPageTitle: 'Build your credit',
    waitListOnly: true,
    displayName: 'Zuvi Credit',
    supportLink,
  })
  await phone.open('PremiumFakeDoor')
  await press('Build your credit', 'Try For Free')
  await readFeatures(phone)
  await expect(phone.front.getByText('if you get accepted to Zuvi Credit and ask you to re-confirm.')).toBeVisible()
  await phone.always('InAppBrowser.open', 'silence')
  await phone.front.getByRole('link', { name: 'Questions? Contact support' }).click()
  await expect.poll(async () => (await phone.callsTo('InAppBrowser.open')).map(([url]) => url)).toEqual([supportLink])
  await button('Continue').click()
  await phone.expectRoute('TaskList')

  expect(await events(phone, 'InApp Intro Page Skip Clicked')).toMatchObject([{ isOnboarding: false }])
  expect(await phone.events('Complete Onboarding')).toEqual([])
  expect(await phone.page.evaluate(() => window.app.store.getState().onboarding.navigationHistory)).toHaveLength(1)
})

test('a double tap on "Next" skips no feature', async ({ phone }) => {
  await phone.page.clock.install()
  const { press, button } = await startAtOffer(phone, 'test')
  const nextPresses = () => events(phone, 'HowItWorks Page Next Clicked')
  await press(INTRO, 'Try For Free')
  await press(FEATURES[0], 'Next')
  await doubleTap(button('Next'), () => expect.poll(nextPresses).toHaveLength(2))
  expect(await nextPresses()).toHaveLength(2)
  await phone.expectRoute('PremiumHowItWorks')
})

test('an offer that cannot be read is said on each page, and shows once it can', async ({ phone, server }) => {
  const recover = server.always('GET /bundle/fakedoor', 400)
  await phone.start({ user: 'ann' })
  for (const screen of ['PremiumIntro', 'PremiumHowItWorks', 'PremiumBundleSelection'] as const) {
    await phone.open('PremiumFakeDoor', { screen })
    await expect(phone.front).toContainText("We couldn't load the offer.")
    await phone.open('TaskList')
  }
  await phone.open('PremiumFakeDoor', { screen: 'PremiumHowItWorks' })
  recover()
  await expect(phone.front.getByText(FEATURES[0])).toBeVisible()
})
