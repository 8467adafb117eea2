import { offersOf } from '../server/api/offers'
import { aMinuteLater, card, expectFeed, routeInFront } from './support/feedSteps'
import { tabButton } from './support/frameSteps'
import { expect, test, type PhoneDriver } from './support/journey'
import { buttonWith, heading, openLink } from './support/pageSteps'

const NATIVE_OFFERS = 'test'

const pageTab = (phone: PhoneDriver, name: string) => phone.front.getByRole('tab', { name })
const searchBox = (phone: PhoneDriver) => phone.front.getByPlaceholder('What do you want to play?')
const rows = (phone: PhoneDriver) => buttonWith(phone, /PTS Play( 🔥)?$/)

async function openTab(phone: PhoneDriver, experiments: Record<string, string>) {
  await phone.start({ user: 'ann', experiments: { NATIVE_OFFERS, ...experiments } })
  await expectFeed(phone)
  await tabButton(phone, 'Gaming').click()
  await expect(pageTab(phone, 'Explore')).toHaveAttribute('aria-selected', 'true')
}

test('Explore is searched, and comes back whole after My Games', async ({ phone, server }) => {
  await phone.page.clock.install()
  await openTab(phone, { NATIVE_GAMES_FILTER_AND_SEARCH: 'SEARCH_ONLY', NATIVE_OFFER_LIMITED_CHOICES: 'refreshing' })
  await expect(rows(phone)).toHaveCount(7)
  await expect(phone.front.getByRole('timer')).toContainText(/New games in.*:.*Hours?:.*Minutes?:/)
  await expect(heading(phone, 'Rewarded Games')).toBeHidden()

  // With the blank that a phone's keyboard adds to a suggested word.
  await searchBox(phone).fill('words ')
  await expect(phone.front).toContainText('Results for "words"')
  await expect(rows(phone)).toHaveText([/Honey Words/])
  await rows(phone).click()
  await phone.expectRoute('NativeOfferDetailsPage')
  expect((await routeInFront(phone)).params).toMatchObject({ source: 'activeofferlist', searchTerm: 'words' })
  expect(await phone.events('[NativeOffers] Search Text Changed')).toMatchObject([{ searchTerm: 'words ' }])
  await aMinuteLater(phone)
  await buttonWith(phone, 'Close').click()
  await expect.poll(() => server.calls('GET /offers')).toHaveLength(2)

  await searchBox(phone).fill('nothing like this')
  await expect(phone.front).toContainText("We couldn't find a match")
  await searchBox(phone).fill(' ')
  await expect(rows(phone)).toHaveCount(7)
  await expect(phone.front).not.toContainText('Results for')

  // Neither a cancel nor a change of tab lets a search through that still waits for the pause in typing.
  await phone.page.clock.pauseAt(await phone.page.evaluate(() => Date.now() + 5000))
  await searchBox(phone).fill('reef')
  await buttonWith(phone, 'Cancel').dispatchEvent('click')
  await phone.page.clock.runFor(1000)
  await expect(rows(phone)).toHaveCount(7)
  expect(await phone.events('[NativeOffers] Search Canceled')).toHaveLength(1)

  await searchBox(phone).fill('reef')
  await pageTab(phone, 'My Games').click()
  await expect(heading(phone, 'Active Games')).toBeVisible()
  await expect(rows(phone)).toHaveCount(2)
  await phone.page.clock.runFor(1000)
  await pageTab(phone, 'Explore').click()
  await expect(searchBox(phone)).toHaveValue('')
  await expect(rows(phone)).toHaveCount(7)
})

test('a filter is applied, changed and cleared', async ({ phone }) => {
  await openTab(phone, { NATIVE_GAMES_FILTER_AND_SEARCH: 'FILTERS_AND_SEARCH' })
  const sheet = phone.page.getByRole('dialog', { name: 'Filter' })
  const tap = (name: string) => sheet.getByRole('checkbox', { name }).click()
  async function leaveWith(name: string) {
    await sheet.getByRole('button', { name }).click()
    await expect(sheet).toBeHidden()
  }

  await buttonWith(phone, 'Filter').click()
  await expect(sheet.getByRole('button', { name: 'Apply' })).toBeDisabled()
  await tap('Word')
  await tap('Card')
  await leaveWith('Apply (2)')
  await expect(rows(phone)).toHaveText([/Honey Words/, /Reef Solitaire/])

  await buttonWith(phone, 'Filter').click()
  await tap('Casual')
  await leaveWith('Close')
  await expect(buttonWith(phone, 'Filter')).toContainText('3')
  await expect(rows(phone)).toHaveCount(2)
  await buttonWith(phone, 'Filter').click()
  await leaveWith('Apply (3)')
  await expect(rows(phone)).toHaveCount(3)

  await buttonWith(phone, 'Filter').click()
  await sheet.getByRole('button', { name: 'Clear All' }).click()
  await expect(rows(phone)).toHaveCount(7)
  await expect(sheet.getByRole('button', { name: 'Apply' })).toBeDisabled()
  expect(await phone.events('[NativeOffers] Category Filter Selected')).toMatchObject([
    { categories: ['word', 'card'] },
    { categories: ['word', 'card', 'casual'] },
    { categories: [] },
  ])
})

test('a chosen pill moves to the front, and the streak leads to its details', async ({ phone, server }) => {
  const gaming = offersOf(server.account('ann'))
  gaming.weeklyStreak = { weekStreak: 4, activeThisWeek: false }
  await phone.page.clock.install({ time: new Date(2027, 0, 2, 12) }) // a Saturday
  for (const { boostDetails } of gaming.offers) {
    if (boostDetails?.isBoosted) boostDetails.boostEndsAt = new Date(2027, 0, 4).toISOString()
  }
  await openTab(phone, { NATIVE_GAMES_FILTER_AND_SEARCH: 'FILTERS_ONLY', GAMING_WEEKLY_STREAK: 'test' })
  const pills = phone.front.getByRole('checkbox')
  await pills.filter({ hasText: 'Card' }).click()
  await expect(pills.first()).toHaveAccessibleName('Card')
  await expect(rows(phone)).toHaveText([/Reef Solitaire/])
  await pills.first().click()
  await expect(rows(phone)).toHaveCount(7)

  await expect(card(phone, 'Weekly Gaming Streak')).toContainText(
    /^200PTS.*2 days leftBefore Sun 11:59pmW4\+200 ptsW5\+250 pts/,
  )
  await buttonWith(phone, 'View Streak').click()
  await expect(heading(phone, 'Active Games to Hit Streak')).toBeVisible()
  await expect(phone.front.getByRole('listitem')).toHaveText([
    'W3Week 3150 pts',
    'W4Week 4200 pts',
    /^W5Week 5.*2 days left250 pts$/,
    'W6Week 6300 pts',
    'W7Week 7300 pts',
  ])
  await buttonWith(phone, 'Close').click()
  await phone.expectRoute('Gaming')
})

test('a locked game leads to one that unlocks it', async ({ phone }) => {
  await openTab(phone, { NATIVE_OFFER_LIMITED_CHOICES: 'unlocking' })
  await expect(heading(phone, 'New Games')).toBeVisible()
  await expect(heading(phone, 'Unlockable Games (2)')).toBeVisible()
  const sheet = phone.page.getByRole('dialog', { name: 'Rocket Rally' })

  await buttonWith(phone, 'Rocket Rally 6,500 pts').click()
  await sheet.getByRole('button', { name: 'More' }).click()
  await expect(sheet).toBeHidden()
  await aMinuteLater(phone)
  await buttonWith(phone, 'Rocket Rally').click()
  await expect
    .poll(() => phone.events('[LockedGameBottomSheet] Native Offers Loaded in LockedGameBottomSheet'))
    .toMatchObject([
      { offers: { games: expect.arrayContaining([expect.objectContaining({ offerName: 'Rocket Rally' })]) } },
    ])
  await expect(sheet.getByRole('button', { name: /PTS/ })).toHaveCount(3)
  await sheet.getByRole('button', { name: /Night Tower/ }).click()
  await phone.expectRoute('NativeOfferDetailsPage')
  await expect(sheet).toBeHidden()
  expect(await phone.events('[LockedGameBottomSheet] Native Offer Click')).toMatchObject([
    { offerName: 'Night Tower', offerPosition: 1 },
  ])

  await buttonWith(phone, /^Earn /).click()
  const browser = phone.page.getByRole('dialog', { name: 'System browser' })
  await expect(browser.frameLocator('iframe').getByText('Next goal')).toBeVisible()
  await browser.getByRole('button', { name: 'Back to Zuvi' }).click()
  await aMinuteLater(phone)
  await buttonWith(phone, 'Close').click()
  await expect(rows(phone).filter({ hasText: 'Rocket Rally' })).toBeVisible()
  await expect(phone.front).not.toContainText('Unlockable Games')
})

test('among 200 games only those near the screen are rendered, and the list keeps its place', async ({
  phone,
  server,
}) => {
  const { offers } = offersOf(server.account('ann'))
  const game = offers.splice(0).find(({ name }) => name === 'Honey Words')!
  for (let i = 0; i < 200; i++) offers.push({ ...game, id: 1000 + i, name: `Game ${i}`, rank: i, locked: i >= 100 })
  await openTab(phone, { NATIVE_GAMES_FILTER_AND_SEARCH: 'SEARCH_ONLY', NATIVE_OFFER_LIMITED_CHOICES: 'unlocking' })
  const row = (number: number) => buttonWith(phone, new RegExp(`^Game ${number} `))
  // The list grows as its rows are measured, so one jump may fall short.
  const scrollTo = (number: number, offset: number) =>
    expect(async () => {
      await phone.front.getByTestId('offers-list').evaluate((list, top) => (list.scrollTop = top), offset)
      expect(await row(number).count()).toBe(1)
    }).toPass({ intervals: [100] })

  await scrollTo(70, 7500)
  await expect(row(20)).toBeHidden()
  await expect(searchBox(phone)).toBeInViewport()
  await row(70).click()
  await phone.expectRoute('NativeOfferDetailsPage')
  expect((await routeInFront(phone)).params).toMatchObject({ offerPosition: 71 })
  await buttonWith(phone, 'Close').click()
  await expect(row(70)).toBeInViewport()

  await scrollTo(199, 30_000)
  await searchBox(phone).fill('Game 42')
  await expect(row(42)).toBeInViewport()
  await expect(searchBox(phone)).toBeFocused()
})

test('links lead to the tab, the hub and both plain lists, and each cross leads out', async ({ phone, server }) => {
  await phone.start({ user: 'fay', experiments: { NATIVE_OFFERS } })
  await expectFeed(phone)

  for (const [screen, title, content, closeEvent] of [
    ['gaming', 'Rewarded Games', 'Digital Purchases', '[NativeOffers] Close Native Offers List page'],
    ['offerWallHome', 'Rewarded Games and Offers', 'RevU Offers', '[OfferWall] Close OfferWallHome page'],
    [
      'nativeOffersGames',
      'Rewarded Games',
      'Balloon Drift',
      '[NativeOffers] Close Native Offers Games List Direct page',
    ],
    [
      'nativeOffersActions',
      'Rewarded Offers',
      'Fresh Crate',
      '[NativeOffers] Close Native Offers Actions List Direct page',
    ],
  ]) {
    await phone.emit('Branch.link', { params: { screen } })
    await expect(buttonWith(phone, 'Close')).toBeVisible()
    await expect(heading(phone, title)).toBeVisible()
    await expect(phone.front).toContainText(content)
    await buttonWith(phone, 'Close').click()
    await phone.expectRoute('TaskList')
    expect(await phone.events(closeEvent)).toHaveLength(1)
  }

  await aMinuteLater(phone)
  await phone.open('NativeOffersGamesListPageDirect')
  await expect
    .poll(() => phone.events('[NativeOffers] Offers Loaded in Native Offers Games List Direct page'))
    .toHaveLength(1)
  await buttonWith(phone, 'Close').click()

  await tabButton(phone, 'Gaming').click()
  await pageTab(phone, 'My Games').click()
  await expect(phone.front).toContainText('No Games Yet')
  await expect(buttonWith(phone, 'Close')).toBeHidden()

  server.account('fay').user.bannedFeatures = ['Adgem']
  await phone.restart()
  await expect(tabButton(phone, 'Gaming')).toBeDisabled()
  await phone.emit('Branch.link', { params: { screen: 'offerWallHome' } })
  await phone.expectRoute('OfferWallHome')
  await expect(phone.front.getByRole('button')).toHaveAccessibleName('Close')
  await buttonWith(phone, 'Close').click()
  await phone.expectRoute('TaskList')
})

test('where nobody reads the offers the streak shows its start, and a pull reads them once a minute', async ({
  phone,
  server,
}) => {
  await phone.start({ user: 'ann', experiments: { GAMING_WEEKLY_STREAK: 'test' } })
  await expectFeed(phone)
  await expect(card(phone, 'Weekly Gaming Streak')).toContainText(/^100PTS.*multiple weeks in a rowW1.*Start Streak$/)
  expect(server.calls('GET /offers')).toEqual([])

  await tabButton(phone, 'Gaming').click()
  await expect(rows(phone)).toHaveCount(7)
  const pull = async () => {
    await phone.front.getByTestId('offers-list').hover()
    await phone.page.mouse.wheel(0, -200)
  }
  await pull()
  // A browser's next pull counts after a second.
  await phone.page.evaluate(() => new Promise((resolve) => setTimeout(resolve, 1000)))
  await aMinuteLater(phone)
  const answer = phone.page.waitForResponse(/\/offers\?/)
  await pull()
  await answer
  expect(server.calls('GET /offers')).toHaveLength(2)
})

test('a streak and offers that could not be read are not called "none"', async ({ phone, server }) => {
  offersOf(server.account('ann')).weeklyStreak = { weekStreak: 4, activeThisWeek: false }
  const recover = server.always('GET /offers', 500)
  await openTab(phone, { GAMING_WEEKLY_STREAK: 'test' })
  await expect(card(phone, 'Weekly Gaming Streak')).not.toContainText(/W1|Start Streak/)
  await buttonWith(phone, 'View Streak').click()
  await expect(heading(phone, 'Requirements')).toBeVisible()
  await expect(phone.front).not.toContainText('Week 1')
  await phone.open('OfferWallHome')
  await expect(phone.front).toContainText("We couldn't load the games and offers.")
  recover()
  await expect(phone.front).toContainText('Fresh Crate')
  await buttonWith(phone, 'Close').click()
  await expect(phone.front).toContainText('Week 5')
})

for (const os of ['ios', 'android'] as const) {
  test(`on ${os} a list that a link opens at the start reads the cohorts itself, and is not called "none"`, async ({
    phone,
    server,
  }) => {
    const experiments = { NATIVE_OFFERS: 'test', OFFER_WALL_REMOVAL: 'test' }
    await phone.start({ user: 'ann', os, experiments })
    await expectFeed(phone)
    const recover = server.always('GET /user', 500)
    const release = server.hold('GET /offers')
    await phone.page.clock.install()
    await phone.restart()
    await openLink(phone, 'nativeOffersGames')
    await expect(phone.front).toContainText("We couldn't load the games.")
    await openLink(phone, 'offerWallHome')
    await expect(phone.front).toContainText("We couldn't load the games and offers.")
    await expect(heading(phone, 'Rewarded Games')).toBeHidden()

    recover()
    await phone.page.clock.fastForward(5000)
    await expect(heading(phone, 'Rewarded Games')).toBeVisible()
    await phone.page.clock.fastForward(5000)
    await expect(heading(phone, 'Rewarded Offers')).toBeHidden()
    release()
    await expect(heading(phone, 'Rewarded Offers')).toBeVisible()
    await expect(phone.front).toContainText('Fresh Crate')
  })
}
