import { referralOf } from '../server/api/referral'
import { failureFlash, sendCode, sendNumber } from './support/accountSteps'
import { expect, test, type PhoneDriver } from './support/journey'
import { passLocationSteps } from './support/locationSteps'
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

const INTENTS = 'How do you want to earn and save?'
const GAMES = 'What types of games do you like to play?'
const GENDER = "What's your gender?"
const CHILDREN = 'How many children do you have?'
const INCOME = 'What is your annual household income?'
const SOURCE = 'How did you first hear about Zuvi?'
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
  await expect(phone.front.getByRole('region', { name: 'Claims' })).toContainText('Introduction Survey')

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
