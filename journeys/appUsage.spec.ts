import { consentsOf } from '../server/api/consents'
import type { LocalServer } from '../server/server'
import { HOUR } from '../src/utils/time'
import { failureFlash, pressTwice } from './support/accountSteps'
import { CONSENT_POST, postedConsents } from './support/consentSteps'
import { card, expectFeed } from './support/feedSteps'
import { expect, test, type PhoneDriver } from './support/journey'
import { onboardingDriver } from './support/onboardingSteps'
import { goBack } from './support/pageSteps'
import { grantPlaytime, passUsageGate } from './support/usageGateSteps'

const UPLOAD = 'POST /appUsageNew'
const PLAYTIME = 'app_usage_data_playtime_rewards'
const RESEARCH = 'app_usage_data_research_personalized_ads'
const GATE = 'To Get Paid for Games, Allow App Usage Data Access'
const WEEKLY_OFFER = 'Earn Data Dividends on App Usage Data'
const FIRST_REWARDS = 'Screen time linked! Claim your first app rewards'
const DAILY = { ANDROID_GAMES_APPS_PLAYTIME_DAILY: 'games_and_apps_low' }
const GAME = { id: 7, name: 'Gem Lagoon', provider: 'tune', link: 'https://games.example/gem', payout: 900 }

const claim = (phone: PhoneDriver, name: string) => card(phone, name).getByRole('button', { name: 'Claim' }).click()
const uploads = (server: LocalServer) => server.calls(UPLOAD).map(({ query }) => query)

test('a newcomer who declined at first shares her last week, and a refused claim does not hold her up', async ({
  phone,
  server,
}) => {
  const { jumpTo, press, sees, button, arrowBack, backKey } = onboardingDriver(phone)
  await phone.start({ user: 'cleo', os: 'android', experiments: DAILY })
  await jumpTo('OnboardingAndroidDataUsageAccess')
  await expect(phone.front.getByText('1,000s of pts for the time you spend using apps')).toBeVisible()
  await phone.page.waitForFunction(() => window.app.store.getState().pendingRequests.answered.getPolicyAuths)
  await press('Get app rewards', 'No thanks')
  await phone.expectRoute('DataPersonalizedOptIn')
  await backKey()
  await press('Get app rewards', 'Start Earning')
  await sees('Allow Permission to Usage Data')
  expect(postedConsents(server)).toEqual([
    `${PLAYTIME} false`,
    `${RESEARCH} false`,
    `${PLAYTIME} true`,
    `${RESEARCH} true`,
  ])
  await arrowBack()
  await press('Get app rewards', 'Start Earning')

  await phone.next('PackageStats.checkUsageStatsPermission', 'notGranted')
  await press('Allow Permission to Usage Data', 'Allow Permission')
  await phone.page.getByRole('dialog', { name: 'Usage access' }).getByRole('button', { name: 'Back to Zuvi' }).click()
  expect(uploads(server)).toEqual([])
  const answerUpload = server.hold(UPLOAD)
  await pressTwice(button('Allow Permission'))
  await sees('Fetching Data...')
  answerUpload()

  await sees(FIRST_REWARDS)
  await claim(phone, 'Marble Maze')
  await expect(card(phone, 'Marble Maze')).toBeHidden()
  await expect.poll(() => server.calls('PUT /tasks/:id')).toHaveLength(1)
  await expect(button('Continue')).toBeHidden()
  server.next('PUT /tasks/:id', 400)
  await expect(async () => {
    await claim(phone, 'Skyline Weather')
    await expect(phone.page.getByText('Your claim failed. Please try again.')).toBeVisible({ timeout: 3000 })
  }).toPass()
  await expect(card(phone, 'Skyline Weather')).toBeVisible()
  await button('Continue').click()
  await phone.expectRoute('DataPersonalizedOptIn')
  expect(uploads(server)).toEqual([{}])
  expect(await phone.callsTo('PackageStats.getAllPackageStats')).toEqual([[7]])
  expect(await phone.events('[AndroidAppDataUsageOptIn] - Success Claim')).toMatchObject([{ source: 'Onboarding' }])
})

test('weekly points are promised, and usage goes up, only once both consents are recorded', async ({
  phone,
  server,
}) => {
  const { jumpTo, press, sees, button } = onboardingDriver(phone)
  await phone.start({ user: 'cleo', os: 'android' })
  await jumpTo('OnboardingAndroidDataUsageAccess')
  const recover = server.always(CONSENT_POST, 400)
  await press('Get app usage rewards', 'Start Earning')
  await expect(failureFlash(phone)).toBeVisible()
  await phone.expectRoute('OnboardingAndroidDataUsageAccess')
  recover()
  await press('Get app usage rewards', 'Start Earning')
  await button('Allow Permission').click()
  await sees('Success!')
  await expect(phone.front.getByText('5 pts/week')).toBeVisible()
  await expect.poll(() => uploads(server)).toEqual([{}])
})

test('in the app, a "no" and an upload that takes too long both end on Home', async ({ phone, server }) => {
  const { press, sees, button } = onboardingDriver(phone)
  await phone.page.clock.install()
  await phone.start({ user: 'ann', os: 'android' })
  await phone.open('InAppAndroidDataUsageAccessNavigator')
  await press('Get app usage rewards', 'Learn More')
  await phone.expectRoute('AppUsageDataLearnMore')
  await button('Back').click()
  await press('Get app usage rewards', 'No thanks')
  await phone.expectRoute('TaskList')
  expect(postedConsents(server)).toEqual([`${PLAYTIME} false`, `${RESEARCH} false`])

  server.always(UPLOAD, 'silent')
  await phone.open('InAppAndroidDataUsageAccessNavigator')
  await press('Get app usage rewards', 'Start Earning')
  await button('Allow Permission').click()
  await sees('Fetching Data...')
  await phone.page.clock.fastForward('00:10')
  await phone.expectRoute('TaskList')
})

test('the first week is rewarded, although Home is uploading by itself at that moment', async ({ phone, server }) => {
  const { press, button } = onboardingDriver(phone)
  await phone.start({ user: 'ann', os: 'android' })
  await phone.open('InAppAndroidDataUsageAccessNavigator')
  const answerUpload = server.hold(UPLOAD)
  await phone.next('PackageStats.getAllPackageStats', 'empty')
  await press('Get app usage rewards', 'Start Earning')
  await expect.poll(() => uploads(server)).toEqual([{ queue: 'true' }])

  await phone.next('PackageStats.getAllPackageStats', 'late')
  await button('Allow Permission').click()
  await expect.poll(() => phone.callsTo('PackageStats.getAllPackageStats')).toEqual([[7], [7]])
  answerUpload()
  await expect(button('Done')).toBeVisible()
  await phone.emit('Phone.lateAnswers')
  await claim(phone, 'Marble Maze')
  expect(uploads(server)).toEqual([{ queue: 'true' }, {}])
})

test('the gate opens the wall only once the playtime consent is recorded', async ({ phone, server }) => {
  const { press, sees } = onboardingDriver(phone)
  await phone.start({ user: 'ann', os: 'android' })
  await phone.open('OfferWallAndroidPlaytimeAccess', { type: 'revu' })
  await press(GATE, 'No Thanks')
  await phone.expectRoute('TaskList')
  await expect.poll(() => postedConsents(server)).toEqual([`${PLAYTIME} false`])

  await phone.open('Earnings')
  await phone.open('OfferWallAndroidPlaytimeAccess', { type: 'revu' })
  server.next(CONSENT_POST, 400)
  await press(GATE, 'Allow Permission')
  await expect(failureFlash(phone)).toBeVisible()
  expect(await phone.callsTo('PackageStats.getAppSetId')).toEqual([])
  await press(GATE, 'Allow Permission')
  await expect.poll(() => uploads(server)).toContainEqual({ queue: 'true' })

  server.next(CONSENT_POST, 400)
  await press(WEEKLY_OFFER, 'Earn More Data Dividends')
  await expect(phone.front.getByText('You can now earn playtime rewards when you play games.')).toBeVisible()
  await phone.back()
  await press(WEEKLY_OFFER, 'Earn More Data Dividends')
  await sees('Success!')
  await expect(phone.front.getByText('5 pts/week')).toBeVisible()
  await press('Success!', 'Continue to RevU')
  await phone.expectRoute('TaskList')
  expect(await phone.callsTo('AddressOpener.open')).toEqual([[`${server.url}/site/revu/wallresp/0/offers?uid=1001`]])
})

test('the gate ends in the game that was picked, and stays while its link does not open', async ({ phone }) => {
  const { press } = onboardingDriver(phone)
  await phone.start({ user: 'ben', os: 'android', experiments: DAILY })
  const destination = { type: 'native', offer: GAME, offerPosition: 2, source: 'My Games' }
  async function allow() {
    await phone.open('OfferWallAndroidPlaytimeAccess', destination)
    await press(GATE, 'Allow Permission')
    await expect(phone.front.getByText('on Gem Lagoon + all the apps you use!')).toBeVisible()
  }
  await allow()
  await goBack(phone)
  await phone.expectRoute('OfferWallAndroidPlaytimeAccess')
  await goBack(phone)
  await phone.expectRoute('TaskList')

  await allow()
  await phone.next('AddressOpener.open', 'failure')
  await press('Success, App Usage Linked!', 'Continue')
  await expect(phone.page.getByRole('alert')).toHaveText("The link couldn't be opened. Please try again.")
  await press('Success, App Usage Linked!', 'Continue')
  await phone.expectRoute('TaskList')
  expect((await phone.callsTo('AddressOpener.open'))[1][0]).toContain(`${GAME.link}?aff_sub5=mygames`)
  expect((await phone.events('[NativeOffers] Link CTA clicked'))[1]).toMatchObject({
    offerPosition: 2,
    source: 'mygames',
    flow: 'app_usage_data_success',
  })
})

test('after a "no" playtime is measured only once a wall is opened, and its gate ends in the catalogue', async ({
  phone,
  server,
}) => {
  consentsOf(server.account('ann')).app_usage_data_playtime_rewards = false
  await phone.start({ user: 'ann', os: 'android' })
  await expectFeed(phone)
  await phone.page.waitForFunction(
    () => window.app.store.getState().policyAuthorization.app_usage_data_playtime_rewards === false,
  )
  expect(await phone.callsTo('Adjoe.init')).toEqual([])
  // The wall starts it again, which may take until Home shows.
  await phone.next('Adjoe.init', 'failure')
  await phone.open('OfferWallAndroidPlaytimeAccess', { type: 'adjoe' })
  await passUsageGate(phone)
  await expect.poll(() => phone.callsTo('Adjoe.showCatalog')).toHaveLength(1)
  expect(await phone.events('[AndroidDataUsageAccessSuccess] AdJoe Clicked')).toHaveLength(1)
})

test('in the course of a day, usage is uploaded at most every three hours', async ({ phone, server }) => {
  const status = () => phone.page.evaluate(() => window.app.store.getState().appUsage.storeAppUsageRequestStatus)
  grantPlaytime(server)
  await phone.start({ user: 'ann', os: 'android' })
  await expect.poll(status).toBe('SUCCESS')

  for (const [index, hours] of [2, 4, 5].entries()) {
    await phone.toBackground()
    await phone.page.clock.setSystemTime(Date.now() + hours * HOUR)
    await phone.toForeground()
    await expect.poll(() => phone.events('App Usage Stats Permission')).toHaveLength(index + 2)
    await expect.poll(status).toBe('SUCCESS')
  }
  expect(await phone.callsTo('PackageStats.getAllPackageStats')).toEqual([[7], [0]])
  expect(uploads(server)).toHaveLength(2)
})
