import { pressTwice } from './support/accountSteps'
import { CONSENT_POST, postedConsents } from './support/consentSteps'
import { doubleTap } from './support/doubleTap'
import { expectBalance } from './support/feedSteps'
import { expect, test, type PhoneDriver } from './support/journey'
import { onboardingDriver } from './support/onboardingSteps'

const CLAIM = 'POST /policyAuthorization/claimDataTask'
const FIRST = 'Get paid for your data'
const SECOND = 'What about getting paid just for anonymized data?'
const GATE = 'To get paid for receipts, you need to turn on data dividends'
const NOT_USED = 'Your data will not be used for personalized ads or market research.'

const flash = (phone: PhoneDriver) =>
  phone.page.getByRole('alert').getByText('There has been an error. Please try again')
const camera = (phone: PhoneDriver) => phone.page.getByRole('button', { name: 'Scan a receipt' })
const opened = async (phone: PhoneDriver) => (await phone.callsTo('AddressOpener.open')).map(([address]) => address)

async function startInOnboarding(phone: PhoneDriver) {
  await phone.start({ user: 'cleo' })
  await onboardingDriver(phone).jumpTo('DataPersonalizedOptIn')
  return onboardingDriver(phone)
}

test('a newcomer reads what Data Dividends are, says yes and arrives in the app', async ({ phone, server }) => {
  const { press, button, sees } = await startInOnboarding(phone)
  await press(FIRST, 'Learn More')
  await expect(phone.front.getByRole('link', { name: 'Participating Businesses' })).toHaveCount(7)
  await expect(phone.front.getByRole('link', { name: 'Privacy Policy' })).toHaveCount(3)
  await expect(phone.front.getByRole('listitem')).toHaveCount(13)
  await expect(phone.front.getByTestId('more-below')).toBeAttached()
  await phone.front.getByText('No. Opting out').hover()
  await phone.page.mouse.wheel(0, 2000)
  await expect(phone.front.getByTestId('more-below')).not.toBeAttached()
  await button('Back').click()

  await sees(FIRST)
  const release = server.hold(CONSENT_POST)
  await button('Get Data Dividends').click()
  await button('No thanks').click()
  release()
  await sees('Success!')
  await expect(phone.front.getByTestId('celebration')).toBeAttached()
  expect(postedConsents(server)).toEqual(['personalized_ads true', 'anonymous_research true'])
  expect(await phone.events('Data Personalized Ads')).toMatchObject([{ source: 'Onboarding', action: 'optIn' }])
  expect(await phone.events('Data Anonymous Research')).toMatchObject([{ source: 'Onboarding', action: 'optIn' }])

  await button('Finish').click()
  await phone.expectRoute('TaskList')
  expect(await phone.events('Complete Onboarding')).toMatchObject([{ fromGaming: false }])
  expect(server.calls('GET /bundle/fakedoor')).toEqual([])
})

test('who refuses every consent arrives in the app too, and is asked before a scan', async ({ phone, server }) => {
  const { press, sees, button } = await startInOnboarding(phone)
  await press(FIRST, 'No thanks')
  await press(SECOND, 'No thanks')
  await sees('Got it!')
  await expect(phone.front.getByText(NOT_USED)).toBeVisible()
  await expect(phone.front.getByTestId('celebration')).not.toBeAttached()
  await button('Finish').click()

  await camera(phone).click()
  await sees(GATE)
  await button('Close').click()
  await phone.expectRoute('TaskList')
  expect(postedConsents(server)).toEqual(['personalized_ads false', 'anonymous_research false'])
  expect(await phone.events('Close ReceiptsDataDividendsOptInPageOne')).toHaveLength(1)
})

test('an answer that was not recorded is said, and neither celebrated nor promised', async ({ phone, server }) => {
  const { press, sees, button } = await startInOnboarding(phone)
  server.next(CONSENT_POST, 400)
  await press(FIRST, 'Get Data Dividends')
  await expect(flash(phone)).toBeVisible()
  await sees('Got it!')
  await expect(phone.front.getByTestId('celebration')).not.toBeAttached()
  await expect(phone.front.getByText(NOT_USED)).toBeHidden()
  await button('Finish').click()
  await phone.expectRoute('TaskList')
})

test('in the app, setting one’s preferences pays 10 points and closes the flow', async ({ phone, server }) => {
  const { press, button } = onboardingDriver(phone)
  await phone.start({ user: 'ben' })
  await phone.open('DataDividends')
  await phone.always('AddressOpener.open', 'failure')
  await phone.front.getByRole('link', { name: 'Participating Businesses' }).click()
  await expect.poll(() => opened(phone)).toEqual([`${server.url}/site/privacy-policy#participating-businesses`])
  await press(FIRST, 'No thanks')
  await press(SECOND, 'Get Anonymized Data Dividends')
  await expect(phone.front.getByText('You just earned 10 points')).toBeVisible()
  const release = server.hold(CLAIM)
  await pressTwice(button('Finish'))
  await expect(button('Finish')).toHaveAttribute('aria-busy', 'true')
  release()

  await phone.expectRoute('TaskList')
  expect(server.calls(CLAIM)).toHaveLength(1)
  await expectBalance(phone, 1260)
  expect(postedConsents(server)).toEqual(['personalized_ads false', 'anonymous_research true'])
  expect(await phone.events('Data Personalized Ads')).toMatchObject([{ source: 'Claim Feed', action: 'optOut' }])
})

test('a reward that the server does not answer holds nobody up, and is paid later', async ({ phone, server }) => {
  const { press } = onboardingDriver(phone)
  await phone.page.clock.install()
  await phone.start({ user: 'ben' })
  await phone.open('DataDividends')
  await press(FIRST, 'Get Data Dividends')
  server.next(CLAIM, 'silent')
  await press('Got it!', 'Finish')
  await expect.poll(() => server.calls(CLAIM)).toHaveLength(1)

  await phone.page.clock.fastForward('00:10')
  await phone.expectRoute('TaskList')
  await phone.page.clock.fastForward('00:50')
  await expect(phone.page.getByRole('alert')).toContainText("We couldn't confirm your 10 points")

  await phone.page.clock.fastForward('00:10')
  await expectBalance(phone, 1260)
})

test('a double tap on the camera gives no consent', async ({ phone, server }) => {
  const { press, sees, button } = onboardingDriver(phone)
  await phone.page.clock.install()
  await phone.start({ user: 'ben' })
  await camera(phone).click()
  // The gate is loaded by now, so the second tap lands on its button.
  await press(GATE, 'Close')
  await doubleTap(camera(phone), () => sees(GATE))

  await button('Close').click()
  await phone.expectRoute('TaskList')
  expect(postedConsents(server)).toEqual([])
})

test('the gate opens the scanner once both consents are recorded, and not before', async ({ phone, server }) => {
  const { press, sees, button } = onboardingDriver(phone)
  const scans = () => phone.events('[ReceiptScanner] Receipt Tab Icon Scan Receipts Click')
  await phone.always('ReceiptScanner.showScanner', 'silence')
  await phone.start({ user: 'ben' })
  await camera(phone).click()
  await press(GATE, 'Why is this needed?')
  await phone.expectRoute('ReceiptsDataDividendsLearnMore')
  await button('Back').click()

  server.next(CONSENT_POST, 400)
  await press(GATE, 'Turn On Data Dividends')
  await expect(flash(phone)).toBeVisible()
  await press(GATE, 'Turn On Data Dividends')
  await sees('Data Dividends activated!')
  expect(await scans()).toEqual([])
  await button('Scan Receipts').click()
  await phone.expectRoute('ReceiptScanner')

  await phone.back()
  await phone.expectRoute('TaskList')
  expect(await scans()).toHaveLength(1)

  await camera(phone).click()
  await phone.expectRoute('ReceiptScanner')
})

test('the anonymized consent alone activates nothing', async ({ phone, server }) => {
  await phone.start({ user: 'ben' })
  await phone.open('ReceiptsDataDividendsOptInPageTwo')
  await onboardingDriver(phone).button('Get Anonymized Data Dividends').click()
  await phone.expectRoute('TaskList')
  expect(postedConsents(server)).toEqual(['anonymous_research true'])
})
