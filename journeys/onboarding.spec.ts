import { referralOf } from '../server/api/referral'
import { failureFlash, pressTwice, sendCode, sendNumber } from './support/accountSteps'
import { doubleTap } from './support/doubleTap'
import { expect, test, type PhoneDriver } from './support/journey'
import { passLocationSteps } from './support/locationSteps'
import { onboardingDriver } from './support/onboardingSteps'

const UPDATE = 'POST /user/update'

const WELCOME = "Hey Cleo, let's personalize your savings."
const INTENTS = 'How do you want to earn and save?'
const GAMES = 'What types of games do you like to play?'
const GENDER = "What's your gender?"
const ETHNICITY = 'What ethnicity best describes you?'
const HOUSEHOLD = 'Who lives in your household?'
const CHILDREN = 'How many children do you have?'
const KIDS_AT_HOME = 'How many kids live in your household?'
const CAR = 'Do you have a car?'
const INCOME = 'What is your annual household income?'
const SOURCE = 'How did you first hear about Zuvi?'
const PUSH = 'Earn more rewards'
const SMS = 'Receive unique earnings via SMS'
const LOCATION = 'Get location rewards'
const APP_USAGE = 'Get app usage rewards'
const child = (which: string, about: string) => `What is your ${which} child's ${about}?`

async function signUp(phone: PhoneDriver) {
  await phone.open('PhoneSignin')
  await sendNumber(phone, '2133734000')
  await sendCode(phone)
  await phone.expectRoute('OnboardingNameEmail')
}

test('a newcomer on iOS answers every question and arrives in the app', async ({ phone, server }) => {
  test.slow()
  const { field, giveName, press, choose, type, button, sees } = onboardingDriver(phone)
  const allow = () => phone.page.getByRole('button', { name: 'Allow', exact: true }).click()
  await phone.start({ os: 'ios' })
  await signUp(phone)
  await field('Referral Code').fill('ANN1001')
  await expect(phone.front.getByText('Referred by Ann Lee')).toBeVisible()
  await giveName()
  await allow()

  await press(WELCOME, 'Continue')
  await choose(INTENTS, 'Play games', 'Shop as usual')
  const attributionEvents = await phone.callsTo('AppsFlyer.logEvent')
  expect(attributionEvents).toContainEqual(['SignUp', {}])
  await type('ZIP Code', '02134')
  await type('Date of Birth', '05041990')
  await choose(GENDER, 'Female')
  await choose(ETHNICITY, 'Asian')
  await choose(HOUSEHOLD, 'My kid(s) and I')
  await choose(CHILDREN, '1')
  await choose(child('first', 'gender'), 'Other')
  await choose(child('first', 'age'), '18+ years')
  await choose(KIDS_AT_HOME, 'None')
  await choose(CAR, 'No, but planning to buy soon')
  await choose(INCOME, '$200,000 or more')
  await choose("How's your credit score?", 'Poor (<510)')
  await choose(SOURCE, 'Reddit')
  expect(await phone.callsTo('AppsFlyer.logEvent'), 'an answer is no new sign-up').toEqual(attributionEvents)

  await phone.next('Plaid.open', 'closed')
  await press('Earn Automatic Rewards', 'Link Cards & Purchases')
  await button('Skip For Now').click()
  await press(PUSH, 'Enable Notifications')
  await allow()
  await press(LOCATION, 'Start Earning')
  await passLocationSteps(phone, 'ios13')
  await button('Get Data Dividends').click()
  await sees('Success!')
  await button('Finish').click()
  await phone.expectRoute('TaskList')
  await expect(phone.front.getByRole('region', { name: 'Claims' })).toContainText('Tell us about yourself')

  const account = server.accounts.byPhoneNumber('+12133734000')!
  expect(account.user).toMatchObject({
    name: 'Cleo Park',
    zipCode: '02134',
    birthday: '1990-05-04',
    gender: 'FEMALE',
    ethnicity: 'Asian',
    household: 'My kid(s) and I',
    children: '1',
    childrenInfo: { first: { gender: 'OTHER', age: '18+ years' } },
    childrenHousehold: '0',
    hasCar: 'planning',
    householdIncome: '$200,000 or more',
    creditScore: '300 - 509',
    hasUserCompletedOnboarding: true,
  })
  await expect.poll(() => referralOf(account).referredBy).toBe(server.account('ann').user.id)
  expect(server.calls('POST /notification/storeFCMToken')).not.toEqual([])
})

test('a gamer on Android takes the short path and arrives in the app', async ({ phone, server }) => {
  const { giveName, press, choose, type, button, choice, sees } = onboardingDriver(phone)
  await phone.start({ os: 'android' })
  await signUp(phone)
  await giveName()
  await press(WELCOME, 'Continue')
  await choose(INTENTS, 'Play games', 'Take surveys')
  await choose(GAMES, 'Word', 'Role Playing')
  await type('ZIP Code', '02134')
  await type('Date of Birth', '05041990')
  await expect(phone.front.getByRole('progressbar', { name: 'Progress' })).toHaveAttribute('aria-valuenow', '70')
  await choose(GENDER, 'Male')

  await sees(SOURCE)
  await choice('Other').click()
  await choice('Reddit').click()
  await expect(button('Next')).toBeDisabled()
  await type('Other', 'a poster')

  await press(PUSH, "I'll do this later")
  await press(LOCATION, "I'll do this later")
  await press(APP_USAGE, 'No thanks')
  await button('Get Data Dividends').click()
  await button('Finish').click()
  await phone.expectRoute('TaskList')

  expect(server.accounts.byPhoneNumber('+12133734000')!.user.onboardingType).toBe('GAMING')
  expect(server.calls('PUT /offers/gaming-preferences')).toMatchObject([
    { body: { gameCategories: ['word', 'role_playing'] } },
  ])
  expect(await phone.events('[Onboarding] Submit Attribution')).toMatchObject([
    { attribution: ['Reddit', 'Other - a poster'] },
  ])
  expect(await phone.events('[Onboarding] Submit Gender')).toEqual([])
  expect(await phone.events('Complete Onboarding')).toMatchObject([{ fromGaming: true }])
})

test('the name step says what is wrong, and sends what its fields hold', async ({ phone, server }) => {
  const { field, button, sees, type } = onboardingDriver(phone)
  Object.assign(server.account('cleo').user, { firstName: 'Old', lastName: '' })
  await phone.start({ user: 'cleo', os: 'android' })
  await expect(field('First Name')).toHaveValue('Old')
  await expect(button('Next')).toBeDisabled()

  await field('First Name').fill(' Cleo ')
  await expect(field('Last Name'), 'a paste moves on').toBeFocused()
  await field('Last Name').pressSequentially('Park')
  await expect(field('Last Name'), 'typing does not').toBeFocused()
  await type('Email', 'cleo@')
  await expect(phone.front.getByRole('alert')).toHaveText('Enter a valid email')
  expect(server.calls(UPDATE)).toEqual([])

  // Foregrounding the app refetches the old record.
  await phone.toBackground()
  await phone.toForeground()
  await expect.poll(() => server.calls(UPDATE)).toHaveLength(1)
  await type('Email', 'cleo@example.com')
  await sees(WELCOME)
  expect(server.account('cleo').user).toMatchObject({ name: 'Cleo Park', firstName: 'Cleo', email: 'cleo@example.com' })
  expect(await phone.events('Sign Up Without Referral')).toHaveLength(1)
})

test('the latest referral code or link counts, and a late answer for an earlier one credits nobody', async ({
  phone,
  server,
}) => {
  const { field } = onboardingDriver(phone)
  const referrer = phone.front.getByText('Referred by')
  await phone.start({ user: 'cleo' })
  const { id, referralURL } = server.account('ben').user
  await field('Referral Code').fill('DEV1004')
  await expect(referrer).toHaveText('Referred by Dev Rao')
  await phone.emit('Branch.link', {
    params: { referringUserId: id, referringUserName: 'Ben', '~referring_link': referralURL },
  })
  await expect(field('Referral Code')).toHaveValue('BEN1002')
  await expect(referrer).toHaveText('Referred by Ben')

  let release = () => {}
  const released = new Promise<void>((resolve) => (release = resolve))
  await phone.page.route('**/referral/info?code=ANN1001', (route) => released.then(() => route.continue()))
  await field('Referral Code').fill('ANN1001')
  await expect(referrer).toBeHidden()
  await field('Referral Code').fill('DEV1004')
  await expect(referrer).toHaveText('Referred by Dev Rao')

  const lateAnswer = phone.page.waitForEvent('requestfinished', (request) => request.url().includes('ANN1001'))
  release()
  await lateAnswer
  await field('First Name').click()
  await expect(referrer).toHaveText('Referred by Dev Rao')

  await field('Referral Code').fill('DEV')
  await expect(referrer).toBeHidden()
})

test('a changed answer changes the path, whichever way the user went back', async ({ phone }) => {
  const { giveName, press, choose, sees, arrowBack, backKey, field, button, choice, type } = onboardingDriver(phone)
  await phone.start({ user: 'cleo', os: 'android' })
  await giveName()
  await sees(WELCOME)
  await backKey()
  await sees('Complete your profile')
  expect(await backKey(), 'the key does not close the app').toBe(true)
  await button('Next').click()

  await press(WELCOME, 'Continue')
  await choose(INTENTS, 'Play games')
  await sees(GAMES)
  await arrowBack()
  await choose(INTENTS, 'Shop as usual')

  await field('ZIP Code').fill('1001')
  await expect(button('Next')).toBeDisabled()
  await field('ZIP Code').press('Enter')
  await expect(phone.front.getByRole('alert')).toHaveText('ZIP Code must be 5 digits')
  await type('ZIP Code', '10011')
  await type('Date of Birth', '02292000')
  await sees(GENDER)

  await phone.page.evaluate(() => history.go(-3))
  await expect(choice('Play games')).toBeChecked()
  await choose(INTENTS, 'Shop as usual')
  await choose(GAMES, 'Word')
  await expect(field('ZIP Code')).toHaveValue('10011')
  await button('Next').click()
  await expect(field('Date of Birth')).toHaveValue('02/29/2000')
  await button('Next').click()
  await choose(GENDER, 'Other')
  await sees(SOURCE)
})

test("going back among the children's pages does not lose the way", async ({ phone, server }) => {
  const { jumpTo, choose, sees, arrowBack, press } = onboardingDriver(phone)
  await phone.start({ user: 'cleo' })
  await jumpTo('OnboardingChildren')
  await choose(CHILDREN, '1')
  await sees(child('first', 'gender'))
  await phone.back()
  await choose(CHILDREN, 'None')
  await sees(CAR)
  await arrowBack()

  await choose(CHILDREN, '2')
  await choose(child('first', 'gender'), 'Female')
  await choose(child('first', 'age'), '2 - 5 years')
  await sees(child('second', 'gender'))
  await arrowBack()
  await choose(child('first', 'age'), '6 - 10 years')
  await choose(child('second', 'gender'), 'Male')
  await choose(child('second', 'age'), '<6 months')
  await sees(KIDS_AT_HOME)
  await arrowBack()
  await press(child('second', 'age'), 'Next')
  await sees(KIDS_AT_HOME)

  expect(server.account('cleo').user.childrenInfo).toEqual({
    first: { gender: 'FEMALE', age: '6 - 10 years' },
    second: { gender: 'MALE', age: '<6 months' },
  })
})

test('a step moves on only with its answer saved, and only while it is in front', async ({ phone, server }) => {
  const { jumpTo, choose, sees, arrowBack, button, choice } = onboardingDriver(phone)
  await phone.start({ user: 'cleo' })
  await jumpTo('OnboardingChildrenHousehold')
  server.next(UPDATE, 400)
  await choose(KIDS_AT_HOME, '3')
  await expect(failureFlash(phone)).toBeVisible()
  await expect(choice('3')).toBeChecked()
  await button('Next').click()
  await sees(CAR)

  const release = server.hold(UPDATE)
  await choose(CAR, 'Yes')
  await expect(button('Next')).toHaveAttribute('aria-busy', 'true')
  await arrowBack()
  await sees(KIDS_AT_HOME)
  release()
  await button('Next').click()
  await sees(CAR)
  expect(await phone.events('View OnboardingIncome')).toEqual([])
})

test('a double tap skips no step, and the push step has no way back', async ({ phone, server }) => {
  const { jumpTo, press, sees, button, arrowBack, backKey } = onboardingDriver(phone)
  await phone.page.clock.install()
  await phone.start({ user: 'cleo', os: 'android', experiments: { SMS_MARKETING_ONBOARDING: 'test' } })
  await jumpTo('OnboardingPushNotification')
  await sees(PUSH)
  await arrowBack()
  await backKey()
  await sees(PUSH)

  await pressTwice(button("I'll do this later"))
  await sees(SMS)
  await backKey()
  await sees(PUSH)
  // The next page is loaded by now, so the second tap lands on its "Skip".
  await doubleTap(button("I'll do this later"), () => sees(SMS))
  await sees(SMS)

  const release = server.hold(UPDATE)
  await press(SMS, 'Agree & Continue')
  await button('Skip').click()
  release()
  await sees(LOCATION)
  expect(server.calls(UPDATE)).toMatchObject([{ body: { hasEnabledSmsNotifications: true } }])
})

test('skipping the ethnicity withdraws its consent, and a consent that was not recorded is said', async ({
  phone,
  server,
}) => {
  const { jumpTo, choose, sees, arrowBack } = onboardingDriver(phone)
  await phone.start({ user: 'cleo' })
  await jumpTo('OnboardingEthnicity')
  await phone.next('InAppBrowser.open', 'failure')
  await phone.always('AddressOpener.open', 'opened')
  for (const name of ['Participating Businesses', 'Privacy Policy'])
    await phone.front.getByRole('link', { name }).click()
  await expect
    .poll(() => phone.callsTo('AddressOpener.open'))
    .toEqual([[`${server.url}/site/privacy#participating-businesses`], [`${server.url}/site/privacy`]])
  expect(await phone.events('Open Privacy Policy')).toHaveLength(1)

  await choose(ETHNICITY, 'Asian')
  await sees(HOUSEHOLD)
  await arrowBack()

  server.next('POST /policyAuthorization', 400)
  await phone.page.getByRole('button', { name: 'Skip' }).click()
  await expect(failureFlash(phone)).toBeVisible()
  await sees(HOUSEHOLD)
  expect(server.account('cleo').user.ethnicity).toBe('Skip')
  expect(server.calls('POST /policyAuthorization').map(({ body }) => body)).toEqual([
    { policyName: 'sensitive_race_data', authorized: true },
    { policyName: 'sensitive_race_data', authorized: false },
  ])
})

test('only the first linked inbox is told of a bonus, and each gets its job', async ({ phone, server }) => {
  const { jumpTo, press, sees, button } = onboardingDriver(phone)
  const introduction = 'Get Paid for All Receipts with Weekly'
  const bonus = phone.front.getByText("Here's 300 point bonus for linking your email account")
  await phone.start({ user: 'cleo', experiments: { EMAIL_PURCHASE_V3: 'ALL_RECEIPTS_WITH_WEEKLY' } })
  await jumpTo('OnboardingLinkEmail')
  await expect(phone.front.getByText('Earn 10 pts/week for staying connected')).toBeVisible()

  await phone.next('Microblink.loginToEmail', 'signedIn', 'one@gmail.example')
  await press(introduction, 'Sign In With Gmail')
  await expect(bonus).toBeVisible()
  await phone.next('Microblink.loginToEmail', 'signedIn', 'two@gmail.example')
  await button('Add Another Email Account').click()
  await expect
    .poll(() => server.calls('POST /email/job').map(({ body }) => body))
    .toMatchObject([
      { email: 'one@gmail.example', lookbackDays: 730 },
      { email: 'two@gmail.example', lookbackDays: 730 },
    ])
  await sees('Success!')
  await expect(bonus).toBeHidden()

  await phone.next('Microblink.loginToEmail', 'closed')
  await button('Add Another Email Account').click()
  await press(introduction, 'Skip')
  await sees(PUSH)
})

for (const [cohort, title] of [
  ['control', 'Get Paid for Gmail Receipts'],
  ['ALL_RECEIPTS_V3', 'Get Paid for All Receipts V3'],
  ['ALL_RECEIPTS_WITH_WEEKLY', 'Get Paid for All Receipts with Weekly'],
]) {
  test(`the e-mail step of the cohort ${cohort} names no weekly amount that it does not know`, async ({
    phone,
    server,
  }) => {
    const { jumpTo, sees } = onboardingDriver(phone)
    server.always('GET /user/pointsMap', 400)
    await phone.start({ user: 'cleo', experiments: { EMAIL_PURCHASE_V3: cohort } })
    await jumpTo('OnboardingLinkEmail')
    await sees(title)
    await expect(phone.front.getByText('Earn up to 3 pts/receipt')).toBeVisible()
    await expect(phone.front.getByText('pts/week')).toHaveCount(0)
  })
}

test('going forward takes back what the same step wrote before', async ({ phone, server }) => {
  const { jumpTo, press, arrowBack } = onboardingDriver(phone)
  await phone.start({ user: 'cleo', os: 'android' })
  await jumpTo('LocationRewardsStart')
  await press(LOCATION, "I'll do this later")
  await press(APP_USAGE, 'Start Earning')
  await phone.expectRoute('OnboardingAndroidDataUsageAccessInstructions')
  await arrowBack()
  await press(APP_USAGE, 'No thanks')
  await phone.expectRoute('DataPersonalizedOptIn')

  await phone.page.evaluate(() => history.go(-2))
  await press(LOCATION, 'Start Earning')
  await phone.expectRoute('LocationRewardsHowItWorks')
  expect(server.calls('POST /policyAuthorization').map(({ body }) => body.authorized)).toEqual([
    true,
    true,
    false,
    false,
  ])
})

test('the walk begins anew whenever onboarding appears', async ({ phone, server }) => {
  const { jumpTo, sees, giveName } = onboardingDriver(phone)
  await phone.start({ user: 'cleo', os: 'android' })
  await jumpTo('OnboardingCar')
  await sees(CAR)

  for (const hasUserCompletedOnboarding of [true, false]) {
    Object.assign(server.account('cleo').user, { hasUserCompletedOnboarding })
    await phone.toBackground()
    await phone.toForeground()
    await phone.expectRoute(hasUserCompletedOnboarding ? 'TaskList' : 'OnboardingNameEmail')
  }
  await giveName()
  await sees(WELCOME)
})

test('who signed up on the web passes push and location, and arrives in the app', async ({ phone, server }) => {
  const { press, arrowBack, button } = onboardingDriver(phone)
  await phone.start({ user: 'dev', experiments: { SMS_MARKETING_ONBOARDING: 'test' } })
  await press(PUSH, "I'll do this later")
  await press(LOCATION, 'Start Earning')
  await phone.expectRoute('LocationRewardsHowItWorks')
  await arrowBack()

  server.next(UPDATE, 400)
  await press(LOCATION, "I'll do this later")
  await expect(failureFlash(phone)).toBeVisible()
  await button("I'll do this later").click()
  await phone.expectRoute('TaskList')
  expect(server.account('dev').user.hasUserCompletedOnboarding).toBe(true)
})
