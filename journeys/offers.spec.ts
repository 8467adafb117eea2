import { offersOf } from '../server/api/offers'
import type { LocalServer } from '../server/server'
import { DAY } from '../src/utils/time'
import { failureFlash, sendCode, sendNumber } from './support/accountSteps'
import { doubleTap } from './support/doubleTap'
import { aMinuteLater, backToFeed, expectFeed, routeInFront } from './support/feedSteps'
import { openFromSidebar } from './support/frameSteps'
import { expect, test, type PhoneDriver } from './support/journey'
import { openedLinks, openGame, startButton } from './support/offerSteps'
import { buttonWith, heading } from './support/pageSteps'
import { passUsageGate } from './support/usageGateSteps'

const NATIVE_OFFERS = 'test'

const section = (phone: PhoneDriver, title: string) => heading(phone, title).locator('../../..')
const offerNamed = (server: LocalServer, user: 'ann' | 'fay', name: string) =>
  offersOf(server.account(user)).offers.find((offer) => offer.name === name)!

async function completeBehindLink({ page }: PhoneDriver, action: string, outcome: string) {
  const browser = page.getByRole('dialog', { name: 'System browser' })
  await browser.frameLocator('iframe').getByRole('button', { name: action }).click()
  await expect(browser.frameLocator('iframe').getByText(outcome)).toBeVisible()
  await browser.getByRole('button', { name: 'Back to Zuvi' }).click()
}

test('a game is started from Home, and its first goal shows and is claimed', async ({ phone, server }) => {
  await phone.start({ user: 'fay', experiments: { NATIVE_OFFERS, SUPPORT_REDIRECT_V2_01: 'v2' } })
  await expectFeed(phone)
  expect(server.calls('GET /offers')).toHaveLength(1)
  expect(await phone.events('[NativeOffers] Offers Loaded in Claim Feed')).toHaveLength(1)
  await expect(buttonWith(phone, 'Dedud Ired')).toBeHidden()

  await section(phone, 'Rewarded Games')
    .getByRole('button', { name: /Gem Lagoon/ })
    .click()
  await expect(phone.front.getByRole('listitem').nth(1)).toHaveText('Reach level 25Complete in 7 days600 PTS')
  await buttonWith(phone, 'Must be a new Gem Lagoon user').click()
  await phone.page.getByRole('dialog', { name: 'New Users Only' }).getByRole('button', { name: 'Got It' }).click()
  await buttonWith(phone, 'Earn 26,150 PTS').click()
  await completeBehindLink(phone, 'Complete this goal', 'Next goal: Reach level 25')

  await expect(phone.front.getByRole('listitem').first()).toContainText('Reach level 10Completed250 PTS')
  await expect(phone.front.getByRole('listitem').nth(1)).toContainText('6 days left')
  await expect(buttonWith(phone, /Must be a new/)).toBeHidden()
  expect(await openedLinks(phone)).toEqual([expect.stringContaining('?sub5=homepage&idfa=')])
  expect(await phone.events('[NativeOffers] Link CTA clicked')).toMatchObject([
    { offerName: 'Gem Lagoon', offerRate: 26150, offerStatus: 'new', source: 'homepage', provider: 'tyrads' },
  ])

  await phone.toBackground()
  await phone.toForeground()
  await phone.front.getByRole('link', { name: 'here' }).click()
  await phone.expectRoute('SupportConfirmTrackingIssuesNotes')
  expect(server.calls('GET /offers/:id')).toHaveLength(1)

  await backToFeed(phone)
  await expect.poll(() => server.calls('GET /offers'), 'a goal can change all offers').toHaveLength(2)
  await expect(section(phone, 'Rewarded Games')).not.toContainText('Gem Lagoon')
  await buttonWith(phone, 'Raroz Urud').click()
  await phone.page.getByRole('button', { name: 'Back to Zuvi' }).click()
  const before = server.account('fay').user.points
  await buttonWith(phone, /^Claim/)
    .first()
    .click()
  await expect.poll(() => server.account('fay').user.points).toBeGreaterThanOrEqual(before + 250)
})

test('an action offer warns of a VPN and a tracking issue, answers questions, and pays as a whole', async ({
  phone,
  server,
}) => {
  offerNamed(server, 'fay', 'Fresh Crate').trackingIssues = {
    hasTrackingIssue: true,
    bannerText: 'Points are slow',
    title: 'Slow Tracking',
    description: 'They can take a week.',
  }
  const experiments = {
    NATIVE_OFFERS,
    GAME_PAGE_REQUIREMENTS: 'test',
    NATIVE_GAMES_IOS_ATT_NUDGE: 'BETTER_TRACKING_COPY',
  }
  await phone.start({ user: 'fay', experiments })
  await expectFeed(phone)
  await expect(section(phone, 'Rewarded Offers')).not.toContainText('Pocket Budget') // a free one
  await phone.always('SecurityCheck.detectVPN', 'vpn')
  await buttonWith(phone, /Fresh Crate/).click()
  await phone.page
    .getByRole('dialog', { name: 'Disable Your VPN' })
    .getByRole('button', { name: 'Close' })
    .last()
    .click()
  expect(await phone.events('[NativeOffers] VPN or Proxy Detected')).toMatchObject([
    { offerName: 'Fresh Crate', isVPNConnected: true, isProxyConnected: false },
  ])
  await buttonWith(phone, 'Points are slow').click()
  await phone.page.getByRole('dialog', { name: 'Slow Tracking' }).getByRole('button', { name: 'Got It' }).click()

  await expect(phone.front.getByRole('heading')).toHaveText([
    'Fresh Crate',
    'What is it?',
    'How to Earn',
    'FAQ',
    'Disclaimer',
  ])
  await buttonWith(phone, 'What are the requirements to earn?').click()
  await expect(phone.front).toContainText('You are new to Fresh Crate.')
  await buttonWith(phone, "I'm missing PTS, what do I do?").click()
  await expect(phone.front).not.toContainText('You are new to Fresh Crate.')
  await phone.next('AddressOpener.open', 'opened')
  await phone.front.getByRole('link', { name: 'Contact support' }).click()
  await expect.poll(() => openedLinks(phone)).toEqual([expect.stringContaining('/missing-points')])

  await expect(phone.front).toContainText('Must be a new user')
  await buttonWith(phone, 'Earn 12,000 PTS').click()
  await completeBehindLink(phone, 'Complete the whole offer', 'Every goal is completed.')
  await expect(phone.front).not.toContainText('Must be a new user')
  await expect(buttonWith(phone, 'Open Fresh Crate')).toBeVisible()
})

test('a boosted game names one amount everywhere, and the usual one after the boost', async ({ phone, server }) => {
  await phone.start({ user: 'ann', experiments: { NATIVE_OFFERS } })
  await expectFeed(phone)
  const bigCard = section(phone, 'Boosted Game').getByRole('button')
  await expect(bigCard).toContainText(/2 days 1\d hrs \d+ min🔥🔥🔥 2\.0x boost.*54,000 PTS27,000 PTSPlay Boosted 🔥/)
  await expect(section(phone, 'Rewarded Games').getByRole('button', { name: / PTS/ }).first()).toContainText(
    /2\.0x Boost.*Ends in 2 days, 11 hoursNight Tower54,000 PTS27,000 PTSPlay 🔥/,
  )
  await bigCard.click()
  await expect(phone.front).toContainText('🔥🔥🔥 2x Boost')
  await expect(phone.front.getByRole('listitem').first()).toContainText('600 PTS300 PTS')
  await expect(startButton(phone)).toHaveText('Earn 54,000 PTS')

  offerNamed(server, 'ann', 'Night Tower').boostDetails!.isBoosted = false
  await startButton(phone).click()
  await phone.page.getByRole('button', { name: 'Back to Zuvi' }).click()
  await expect(startButton(phone)).toHaveText('Earn 27,000 PTS')
  expect(await openedLinks(phone)).toEqual([expect.stringContaining('sub5=featuredgamehomepage')])
})

test('a double tap opens the link once, and a new game on iOS passes a tracking nudge', async ({ phone }) => {
  await phone.page.clock.install()
  await phone.always('AddressOpener.open', 'opened')
  await phone.start({ user: 'ann', experiments: { NATIVE_OFFERS, NATIVE_GAMES_IOS_ATT_NUDGE: 'BETTER_TRACKING_COPY' } })
  await expectFeed(phone)
  await openGame(phone, 'Gem Lagoon') // in progress
  await doubleTap(startButton(phone), () => expect.poll(() => openedLinks(phone)).toHaveLength(1))

  for (const [outcome, nudge] of [
    ['id', 'AttNudgeGame'],
    ['limited', 'AttNudgeZuvi'],
  ]) {
    await backToFeed(phone)
    await phone.always('AdvertisingId.read', outcome)
    await openGame(phone, 'Castle Sprout')
    await startButton(phone).click()
    await phone.expectRoute(nudge)
  }
  expect(await openedLinks(phone)).toHaveLength(1)

  await backToFeed(phone)
  await phone.always('AdvertisingId.read', 'failure')
  await openGame(phone, 'Castle Sprout')
  await startButton(phone).click()
  await expect.poll(() => openedLinks(phone)).toHaveLength(2)
  expect(await phone.events('[OfferWall] Native Offer ATT Nudge IDFA Error')).toHaveLength(1)
})

test('a link that nothing can open says so on the offer’s page', async ({ phone }) => {
  await phone.always('AddressOpener.open', 'cannotOpen')
  await phone.start({ user: 'ann', experiments: { NATIVE_OFFERS } })
  await expectFeed(phone)
  await openGame(phone, 'Gem Lagoon')
  await startButton(phone).click()
  await expect(phone.page.getByRole('alert')).toHaveText("The link couldn't be opened. Please try again.")
})

test('the featured game outlasts a restart, and changes after a week', async ({ phone }) => {
  await phone.page.clock.install()
  await phone.start({ user: 'fay', experiments: { NATIVE_OFFERS } })
  const featured = section(phone, 'Featured Game').getByRole('button')
  await expect(featured).toContainText('6 days 23 hrs')
  const [{ gameName }] = (await phone.events('[FeaturedGame] New Game Set')) as { gameName: string }[]
  await expect.poll(() => phone.page.evaluate(() => JSON.stringify(localStorage))).toContain('featuredDate')

  await phone.page.clock.setSystemTime(Date.now() + 6 * DAY)
  await phone.restart()
  await expect.poll(() => phone.events('[NativeOffers] Offers Loaded in Claim Feed')).toHaveLength(1)
  await expect(featured).toContainText(gameName)
  await expect(featured).toContainText(/(23|1 days 0) hrs/)

  await phone.page.clock.setSystemTime(Date.now() + 7.1 * DAY)
  await phone.restart()
  await expect(featured).toContainText('6 days 23 hrs')
  await expect(featured).not.toContainText(gameName)
})

for (const [cohort, title, entry] of [
  ['viewAll', 'Boosted Game', 'View All'],
  ['bigCard', 'Rewarded Games', 'View all games'],
]) {
  test(`in cohort ${cohort} the web list takes the place of the native one`, async ({ phone, server }) => {
    await phone.always('AddressOpener.open', 'opened')
    await phone.start({ user: 'ann', experiments: { NATIVE_OFFERS, WEB_NATIVE_OFFERS: cohort } })
    await expectFeed(phone)
    await expect(section(phone, 'Rewarded Games')).not.toContainText('Castle Sprout')
    await expect(buttonWith(phone, 'Dedud Ired')).toHaveCount(cohort === 'viewAll' ? 1 : 0)
    await expect(phone.front.getByRole('group', { name: 'Zuvi DedudIred' })).toHaveCount(cohort === 'bigCard' ? 1 : 0)

    const open = section(phone, title).getByRole('button', { name: entry })
    server.next('GET /offers/web-native-offer-url', 404)
    await open.click()
    await expect(failureFlash(phone)).toBeVisible()
    expect(await phone.events('[WebNativeOffers] Error getting url')).toHaveLength(1)
    await open.click()
    await expect
      .poll(() => openedLinks(phone))
      .toEqual([expect.stringMatching(/\/offers\?user=\d+&platform=ios&personalized_ads=/)])
  })
}

for (const os of ['ios', 'android'] as const) {
  test(`on ${os}, the way to the web list shows that it is waiting for its address`, async ({ phone, server }) => {
    await phone.page.clock.install()
    await phone.always('AddressOpener.open', 'opened')
    await phone.start({ user: 'ann', os, experiments: { NATIVE_OFFERS, WEB_NATIVE_OFFERS: 'viewAll' } })
    await expectFeed(phone)
    const release = server.hold('GET /offers/web-native-offer-url')
    const viewAll = section(phone, 'Boosted Game').getByRole('button', { name: 'View All' })
    await viewAll.click()
    await phone.page.clock.runFor(1500)
    await expect(viewAll.getByRole('progressbar')).toBeVisible()
    await phone.page.clock.runFor(8000)
    await expect(viewAll).toContainText('Taking longer than usual')
    release()
    await expect.poll(() => openedLinks(phone)).toHaveLength(1)
    await expect(viewAll).toContainText('View All')
  })
}

test('the page of an offer that is not loaded yet, or is gone, is never blank', async ({ phone, server }) => {
  const release = server.hold('GET /offers')
  await phone.start({ user: 'fay', experiments: { NATIVE_OFFERS } })
  await expect.poll(() => server.calls('GET /offers')).toHaveLength(1)
  await openGame(phone, 'Gem Lagoon')
  await phone.expectRoute('NativeOfferDetailsPage')
  await expect(phone.front.getByRole('progressbar', { name: 'Loading', exact: true })).toBeVisible()
  release()

  await expect(startButton(phone)).toBeVisible()
  offerNamed(server, 'fay', 'Gem Lagoon').locked = true
  await startButton(phone).click()
  await phone.page.getByRole('button', { name: 'Back to Zuvi' }).click()
  await expect(phone.front).toContainText("This offer isn't available right now.")
  await buttonWith(phone, 'Close').click()
  await phone.expectRoute('TaskList')
})

test('quick rewards lead with their second goal, and locked games lead to the Gaming tab', async ({
  phone,
  server,
}) => {
  offerNamed(server, 'ann', 'Moon Garden').locked = true
  const cohorts = { GOAL_ORIENTED_OFFERS: 'QUICK_GAMING_ZEBIK', NATIVE_OFFER_LIMITED_CHOICES: 'unlocking' }
  await phone.start({ user: 'ann', experiments: { NATIVE_OFFERS, ...cohorts } })
  await expectFeed(phone)
  const rows = section(phone, 'Quick Gaming Rewards').getByRole('button')
  await expect(rows).toHaveText(['1KPTSSolve 60 puzzlesHoney WordsPlay', '2KPTSWin 40 gamesReef SolitairePlay'])
  await rows.last().click()
  await phone.expectRoute('NativeOfferDetailsPage')
  expect((await routeInFront(phone)).params).toMatchObject({ source: 'Home', offerPosition: 2 })
  expect(await phone.events('[NativeOffers] List Item CTA clicked')).toMatchObject([
    { offerName: 'Reef Solitaire', source: 'quickgamingrewards', offerPosition: 2, quickGamingRewards: true },
  ])

  // A fresh copy of the same offers is neither shuffled nor reported again.
  await aMinuteLater(phone)
  await buttonWith(phone, 'Close').click()
  await expect.poll(() => phone.events('[NativeOffers] Offers Loaded in Claim Feed')).toHaveLength(2)
  expect(await phone.events('[NativeOffers] Offers displayed')).toHaveLength(2) // games and actions
  await buttonWith(phone, 'Locked games: 3').click()
  await phone.expectRoute('Gaming')
})

test('on Android a game opens behind the usage-access gate, which is passed only once', async ({ phone }) => {
  await phone.always('AddressOpener.open', 'opened')
  await phone.start({ user: 'ann', os: 'android', experiments: { NATIVE_OFFERS } })
  await expectFeed(phone)
  await section(phone, 'Boosted Game').getByRole('button').click()
  await expect(phone.front).toContainText('Only eligible for boosted rewards if install is tracked.')
  await expect(phone.front).not.toContainText('allow App Tracking')
  await startButton(phone).click()
  await phone.expectRoute('OfferWallAndroidPlaytimeAccess')
  expect(await openedLinks(phone)).toEqual([])
  await passUsageGate(phone)

  await openGame(phone, 'Castle Sprout')
  await startButton(phone).click()
  await expect
    .poll(() => openedLinks(phone))
    .toEqual([
      expect.stringContaining('?sub5=featuredgamehomepage&google_aid='),
      expect.stringContaining('?aff_sub5=home&google_aid='),
    ])

  await phone.always('PackageStats.checkUsageStatsPermission', 'notGranted')
  await startButton(phone).click()
  await phone.expectRoute('OfferWallAndroidPlaytimeAccess')
})

test("the next person on the phone sees none of the last one's games, and starts their own", async ({
  phone,
  server,
}) => {
  await phone.start({ user: 'ann', experiments: { NATIVE_OFFERS } })
  await expect(heading(phone, 'Boosted Game')).toBeVisible()
  await openFromSidebar(phone, 'Log Out')
  await phone.expectRoute('Launch')

  const release = server.hold('GET /offers')
  const { id, phoneNumber } = server.account('fay').user
  await phone.open('PhoneSignin')
  await sendNumber(phone, phoneNumber)
  await sendCode(phone)
  await expectFeed(phone)
  await expect(buttonWith(phone, /\d PTS.* Play/)).toHaveCount(0)

  release()
  await section(phone, 'Featured Game').getByRole('button').click()
  await startButton(phone).click()
  await expect.poll(() => openedLinks(phone)).toEqual([expect.stringContaining(`/offer/${id}/`)])
})
