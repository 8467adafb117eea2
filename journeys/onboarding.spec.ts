import { failureFlash, pressTwice } from './support/accountSteps'
import { doubleTap } from './support/doubleTap'
import { expect, test } from './support/journey'
import {
  APP_USAGE,
  CAR,
  ETHNICITY,
  HOUSEHOLD,
  KIDS_AT_HOME,
  LOCATION,
  onboardingDriver,
  PUSH,
  UPDATE,
  WELCOME,
} from './support/onboardingSteps'

const SMS = 'Receive unique earnings via SMS'

test('the name step says what is wrong, and sends what its fields hold', async ({ phone, server }) => {
  const { field, button, sees, type } = onboardingDriver(phone)
  Object.assign(server.account('cleo').user, { firstName: 'Old', lastName: '' })
  await phone.start({ user: 'cleo', os: 'android' })
  await expect(field('First Name')).toHaveValue('Old')
  await expect(button('Next')).toBeDisabled()

  await field('First Name').fill(' Cleo ')
  await expect(field('Last Name'), 'a paste moves on').toBeFocused()
  await phone.front.getByText('Last Name', { exact: true }).click()
  await expect(phone.front.getByRole('alert'), 'a tap on its name does not leave it').toBeHidden()
  await field('Last Name').pressSequentially('Park')
  await expect(field('Last Name'), 'typing does not').toBeFocused()
  await phone.front.getByText('Email', { exact: true }).click()
  await expect(field('Email'), 'the name belongs to the field').toBeFocused()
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

test('a referral code is looked up until the server has answered', async ({ phone, server }) => {
  const { field } = onboardingDriver(phone)
  const endOutage = server.always('GET /referral/info', 429)
  await phone.start({ user: 'cleo' })
  await field('Referral Code').fill('DEV1004')
  await expect.poll(() => server.calls('GET /referral/info')).toHaveLength(1)
  endOutage()
  await expect(phone.front.getByText('Referred by')).toHaveText('Referred by Dev Rao')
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
  const { jumpTo, press, sees, button, backKey } = onboardingDriver(phone)
  await phone.page.clock.install()
  await phone.start({ user: 'cleo', os: 'android', experiments: { SMS_MARKETING_ONBOARDING: 'test' } })
  await jumpTo('OnboardingPushNotification')
  await sees(PUSH)
  await expect(phone.page.getByRole('button', { name: 'Back', exact: true })).toBeHidden()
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
    .toEqual([[`${server.url}/site/privacy-policy#participating-businesses`], [`${server.url}/site/privacy`]])
  expect(await phone.events('Open Privacy Policy')).toHaveLength(1)

  server.next('POST /policyAuthorization', 400)
  await choose(ETHNICITY, 'Asian')
  await sees(HOUSEHOLD)
  await expect(phone.page.getByRole('alert')).toBeHidden()
  await arrowBack()

  server.next('POST /policyAuthorization', 400)
  await phone.page.getByRole('button', { name: 'Skip' }).click()
  await expect(phone.page.getByRole('alert')).toContainText('Your choice counts from now on')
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
