import { consentsOf } from '../server/api/consents'
import type { LocalServer } from '../server/server'
import type { OS } from '../src/utils/platform'
import { failureFlash } from './support/accountSteps'
import { CONSENT_POST } from './support/consentSteps'
import { expectBalance, expectFeed } from './support/feedSteps'
import { openFromSidebar } from './support/frameSteps'
import { expect, test, type PhoneDriver } from './support/journey'
import { ALWAYS, answer, NOTIFICATIONS, passLocationSteps, pressOn, WHILE_IN_USE } from './support/locationSteps'
import { signIn } from './support/newcomerSteps'
import { onboardingDriver } from './support/onboardingSteps'

const TURN_ON = 'Turn on In Settings'
const ACTIVE = 'Location Rewards are Active!'
const BROKEN = 'Location Rewards need fixing!'
const GRANTED = {
  tracking: 'granted',
  location: 'granted',
  locationAlways: 'granted',
  notifications: 'granted',
} as const

const shows = (phone: PhoneDriver, text: string) => expect(phone.front.getByText(text)).toBeVisible()

async function openSetup(phone: PhoneDriver) {
  await phone.open('LocationRewards')
  await pressOn(phone, 'Start', 'Start Earning')
}

async function openStatus(phone: PhoneDriver) {
  await phone.page.evaluate(() => window.phone.setup.disk.setItem('hasActivatedLocationRewards', 'true'))
  await phone.open('LocationRewardsStatus')
}

async function startWithOffers(phone: PhoneDriver, server: LocalServer, os: OS) {
  consentsOf(server.account('ben')).precise_geo_data = true
  await phone.start({ user: 'ben', os, permissions: GRANTED })
  await expectFeed(phone)
  await expect.poll(() => phone.callsTo('Inmarket.startService')).toContainEqual(['1002'])
}

const switchInSettings = (phone: PhoneDriver, switches: object) =>
  phone.next('AppSettings.openAppSettings', 'back', switches)

test('a new iPhone sets location rewards up, and an offer then pays what its page says', async ({ phone, server }) => {
  const { user } = server.account('ben')
  user.createdAt = '2023-04-10T12:00:00.000Z'
  await phone.start({ user: 'ben', permissions: { tracking: 'granted', notifications: 'granted' } })
  await openSetup(phone)
  await shows(phone, 'get 70 points every time')
  await passLocationSteps(phone, 'ios13')
  await phone.expectRoute('TaskList')
  expect(consentsOf(server.account('ben')).precise_geo_data).toBe(true)
  expect(await phone.callsTo('Permissions.request')).toEqual([['locationWhenInUse'], ['locationAlways']])
  expect(await phone.events('Location Rewards Enable Push')).toHaveLength(1)

  const balance = user.points
  await phone.emit('Inmarket.onLocationRewardsShown')
  await phone.emit('Inmarket.onLocationRewardsDismissed')
  await shows(phone, 'You just earned 70 pts from Location Rewards!')
  await pressOn(phone, 'Success', 'Close')
  await phone.expectRoute('TaskList')
  await expectBalance(phone, balance + 70)
})

test('an open alert is no wait that a button calls long', async ({ phone }) => {
  await phone.page.clock.install()
  await phone.start({ user: 'ben', os: 'android' })
  await openSetup(phone)
  await pressOn(phone, 'HowItWorks')
  await pressOn(phone, 'Step1', 'Allow Location Access')
  await expect(phone.page.getByRole('alertdialog')).toContainText('Location Access Needed')
  await phone.page.clock.runFor(20_000)
  await expect(phone.front).not.toContainText('Taking longer than usual')
})

for (const [apiLevel, level] of [
  ['29', 'android10'],
  ['30', 'android11'],
] as const) {
  test(`${level} sets location rewards up, also when the consent cannot be posted`, async ({ phone, server }) => {
    await phone.always('Device.apiLevel', apiLevel)
    await phone.start({ user: 'ben', os: 'android' })
    server.next(CONSENT_POST, 400)
    await openSetup(phone)
    await passLocationSteps(phone, level)
    await expect(failureFlash(phone)).toBeVisible()
    await phone.expectRoute('TaskList')
  })
}

test('on an iPhone each refusal says what to do, and "Go Back" leaves the set-up', async ({ phone }) => {
  await phone.start({ user: 'ben', permissions: { tracking: 'blocked' } })
  await openSetup(phone)
  await pressOn(phone, 'HowItWorks')
  await switchInSettings(phone, { tracking: true })
  await answer(phone, 'App Tracking Permission Required', 'Open Settings')
  await pressOn(phone, 'HowItWorks')

  await phone.next('Permissions.request', 'denied')
  await pressOn(phone, 'Step1', 'Allow Location Access')
  await answer(phone, 'set location access to "Always". Please', 'Cancel')
  await pressOn(phone, 'Step1', 'Allow Location Access')
  await answer(phone, WHILE_IN_USE, 'Allow While Using App')
  await pressOn(phone, 'Step2')
  await answer(phone, ALWAYS, 'Keep Only While Using')
  await answer(phone, 'set location access to "Always Allow"', 'Go Back')
  await phone.expectRoute('TaskList')
  expect(await phone.events('Cancel Location Access Needed')).toHaveLength(1)
})

test('Android 13 in onboarding: a skip is taken back, and each refusal is mended', async ({ phone, server }) => {
  const { jumpTo, backKey } = onboardingDriver(phone)
  await phone.always('Device.apiLevel', '33')
  await phone.start({ user: 'cleo', os: 'android' })
  await jumpTo('LocationRewardsStart')
  await pressOn(phone, 'Start', 'Start Earning')
  await pressOn(phone, 'HowItWorks')
  await pressOn(phone, 'Step1', 'Allow Location Access')
  await answer(phone, 'Location Access Needed', 'Cancel')
  await phone.expectRoute('OnboardingAndroidDataUsageAccess')
  await backKey()

  await pressOn(phone, 'Step1', 'Allow Location Access')
  await answer(phone, 'Location Access Needed', 'Grant')
  await answer(phone, WHILE_IN_USE, 'While using the app')
  await answer(phone, ALWAYS, 'Don’t Allow')
  await switchInSettings(phone, { locationAlways: true })
  await answer(phone, 'set location access to "Allow all the time"', 'Settings')
  await pressOn(phone, 'Step1', 'Allow Location Access')
  await answer(phone, 'Location Access Needed', 'Grant')

  await shows(phone, 'Step 2: Look out for these notifications')
  await pressOn(phone, 'Step3')
  await answer(phone, NOTIFICATIONS, 'Don’t Allow')
  await answer(phone, TURN_ON, 'Cancel')
  await pressOn(phone, 'Step3')
  await answer(phone, 'Notification Permission', 'OK')
  await answer(phone, NOTIFICATIONS, 'Allow')
  await shows(phone, 'Step 3: Open Zuvi to view offer and earn 10 pts')
  await pressOn(phone, 'Step4')
  await pressOn(phone, 'Step5', 'Finish')
  await phone.expectRoute('OnboardingAndroidDataUsageAccess')
  expect(consentsOf(server.account('cleo')).precise_geo_data).toBe(true)
  expect(await phone.events("Great! Now you'll earn rewards when traveling to qualifying locations!")).toHaveLength(1)
})

test('the status page follows the permissions, and its switches repair them on Android', async ({ phone, server }) => {
  const location = phone.front.getByRole('switch', { name: '"Always Allow" Location' })
  const push = phone.front.getByRole('switch', { name: 'Turn on Push Notifications' })
  await phone.always('Device.apiLevel', '33')
  await phone.start({ user: 'ben', os: 'android', permissions: GRANTED })
  await openStatus(phone)
  await shows(phone, ACTIVE)

  await phone.toBackground()
  await phone.page.evaluate(() => window.phone.memory('grants', {}).set({}))
  await phone.toForeground()
  await shows(phone, BROKEN)

  await location.click()
  await answer(phone, WHILE_IN_USE, 'Don’t Allow')
  await answer(phone, 'set location access to Allow all the time.', 'Cancel')
  await expect(location).not.toBeChecked()
  await location.click()
  await answer(phone, WHILE_IN_USE, 'While using the app')
  await answer(phone, ALWAYS, 'Allow all the time')
  await expect(location).toBeDisabled()

  await shows(phone, BROKEN)
  await push.click()
  await answer(phone, NOTIFICATIONS, 'Allow')
  await shows(phone, ACTIVE)
  expect(server.calls(CONSENT_POST).map(({ body }) => body.authorized)).toEqual([true, false, true])
})

test('without the consent location rewards are not called active, and the way to it is shown', async ({
  phone,
  server,
}) => {
  consentsOf(server.account('ben')).precise_geo_data = false
  await phone.start({ user: 'ben', permissions: GRANTED })
  await openStatus(phone)
  await shows(phone, BROKEN)
  await phone.front.getByRole('switch', { name: 'Share Precise Geolocation' }).click()
  await phone.expectRoute('DataControlCenter')
  await phone.front.getByRole('switch', { name: 'Precise Geolocation' }).click()
  await phone.front.getByRole('button', { name: 'Back' }).click()
  await openStatus(phone)
  await shows(phone, ACTIVE)
})

test('turning off withdraws the consent, and a new set-up grants it again', async ({ phone, server }) => {
  const consent = () => consentsOf(server.account('ben')).precise_geo_data
  await phone.start({ user: 'ben', permissions: GRANTED })
  await openStatus(phone)
  await shows(phone, ACTIVE)
  await switchInSettings(phone, {})
  const stops = await phone.callsTo('Radar.stopTracking')
  await pressOn(phone, 'Status', 'Turn off Location Rewards')
  await answer(phone, 'turn off location access for Zuvi', 'Settings')
  await phone.expectRoute('TaskList')
  await expect.poll(consent).toBe(false)
  await expect.poll(() => phone.callsTo('Radar.stopTracking')).toHaveLength(stops.length + 1)
  expect(await phone.callsTo('AppSettings.openAppSettings')).toHaveLength(1)
  expect(await phone.page.evaluate(() => window.phone.setup.disk.getItem('hasActivatedLocationRewards'))).toBeNull()

  await openSetup(phone)
  await pressOn(phone, 'HowItWorks')
  await pressOn(phone, 'Step1', 'Allow Location Access')
  await pressOn(phone, 'Step2')
  await phone.next('PushMessaging.getToken', 'failure')
  await pressOn(phone, 'Step3')
  await pressOn(phone, 'Step4')
  await phone.expectRoute('LocationRewardsStep5')
  await phone.back()
  await pressOn(phone, 'Step4')
  const starts = await phone.callsTo('Radar.startTracking')
  await pressOn(phone, 'Step5', 'Finish')
  await phone.expectRoute('TaskList')
  expect(consent()).toBe(true)
  expect(await phone.events('LocationRewardsStep3 - Push Error')).toHaveLength(1)
  await expect.poll(() => phone.callsTo('Radar.startTracking')).toEqual([...starts, ['responsive']])

  await phone.open('LocationRewardsStatus')
  await shows(phone, ACTIVE)
})

for (const os of ['ios', 'android'] as const) {
  test(`on ${os}, turned off holds without the server, and is told on the return`, async ({ phone, server }) => {
    const consents = consentsOf(server.account('ben'))
    consents.precise_geo_data = true
    await phone.start({ user: 'ben', os, permissions: GRANTED })
    await openStatus(phone)
    await shows(phone, ACTIVE)
    const recover = server.always(CONSENT_POST, 400)
    await pressOn(phone, 'Status', 'Turn off Location Rewards')
    await answer(phone, 'turn off location access for Zuvi', 'Settings')
    await expect.poll(() => server.calls(CONSENT_POST).at(-1)?.body.authorized).toBe(false)
    // Longer than the message stays.
    await phone.page.waitForTimeout(4000)
    await phone.page.getByRole('button', { name: 'Back to Zuvi' }).click()
    await expect(phone.page.getByRole('alert')).toContainText('Your choice counts from now on')

    await phone.restart()
    await phone.toBackground()
    await phone.toForeground()
    await phone.open('LocationRewardsStatus')
    await expect.poll(() => phone.events('Location Rewards Status Error Shown')).not.toEqual([])
    expect(consents.precise_geo_data).toBe(true)
    expect(await phone.callsTo('Inmarket.startService')).toEqual([])
    expect(await phone.callsTo('Radar.startTracking')).toEqual([])
    recover()
    await expect.poll(() => consents.precise_geo_data, { timeout: 30_000 }).toBe(false)
  })
}

test('the set-up does not go on while the activation cannot be stored', async ({ phone }) => {
  await phone.start({ user: 'ben', permissions: GRANTED })
  await phone.open('LocationRewardsStep4')
  await phone.always('KeyValueStore.set', 'failure')
  await pressOn(phone, 'Step4')
  await expect(failureFlash(phone)).toBeVisible()
  await phone.expectRoute('LocationRewardsStep4')
})

test('on Android a location reward is a message to somebody who has gone on by then', async ({ phone, server }) => {
  await startWithOffers(phone, server, 'android')
  const paid = phone.page.waitForResponse('**/simulator/locationOffer')
  await phone.emit('Inmarket.onLocationRewardsShown')
  await phone.emit('Inmarket.onLocationRewardsDismissed')
  await paid
  await phone.open('Cashout')
  await expect(phone.page.getByRole('alert')).toHaveText(/You just earned \d+ pts from Location Rewards!/)
  await phone.expectRoute('CashoutLandingPage')
})

for (const os of ['ios', 'android'] as const) {
  test(`on ${os} the location offers end with their person, and the next one reads of none`, async ({
    phone,
    server,
  }) => {
    await startWithOffers(phone, server, os)
    const points = () => ['ben', 'fay'].map((name) => server.account(name as 'ben' | 'fay').user.points)
    const before = points()
    await openFromSidebar(phone, 'Log Out')
    await phone.expectRoute('Launch')
    await signIn(phone, server.account('fay').user.phoneNumber)
    await expectFeed(phone)
    await phone.emit('Inmarket.onLocationRewardsShown')
    await phone.emit('Inmarket.onLocationRewardsDismissed')
    // Longer than Android takes to open the success page.
    await phone.page.waitForTimeout(2500)
    await phone.expectRoute('TaskList')
    expect(points()).toEqual(before)
  })
}
