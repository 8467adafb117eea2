import { backToFeed, expectFeed, routeInFront } from './support/feedSteps'
import { expect, test, type PhoneDriver } from './support/journey'

const openLink = (phone: PhoneDriver, params?: object) => phone.emit('Branch.link', { params })

/** The names of the routes in front, from the outermost to the page. */
const pathInFront = (phone: PhoneDriver) =>
  phone.page.evaluate(() => {
    const names: string[] = []
    for (let state = window.app.nav.getRootState(); state;) {
      const route = state.routes[state.index]
      names.push(route.name)
      state = route.state as typeof state
    }
    return names
  })

const LINKS = {
  referrals: 'Referrals',
  linkedAccounts: 'Accounts',
  billNegotiation: 'BillNegotiation',
  LocationRewards: 'LocationRewards',
  gaming: 'Gaming',
  dataControl: 'DataControl',
  cashbackOffers: 'CashbackListPage',
  earnings: 'Earnings',
  challenges: 'ChallengesHome',
  surveyHome: 'SurveyHome',
  magicReceipts: 'MagicReceiptsStart',
  rewardedVideo: 'RewardedVideoFullScreen',
  dailyAdStreak: 'RewardedVideoStreakFullScreen',
  offerWallHome: 'OfferWallHome',
  nativeOffersGames: 'NativeOffersGamesListPageDirect',
  nativeOffersActions: 'NativeOffersActionsListPageDirect',
  retailerLink: 'NewLinkedMerchantAccount',
  chatGPT: 'ChatGPT',
}

test('every link opens its page, wherever the last one has led', async ({ phone }) => {
  await phone.start({ user: 'ann' })
  await expectFeed(phone)
  for (const [screen, route] of Object.entries(LINKS)) {
    await openLink(phone, { screen })
    await expect.poll(() => pathInFront(phone), screen).toContain(route)
    await expect(phone.front, screen).not.toBeEmpty()
  }
  await phone.expectRoute('ChatGPTLinkHowItWorks')
  expect(await phone.events('Enter via Deeplink')).toMatchObject(Object.keys(LINKS).map((screen) => ({ screen })))

  for (const [link, page] of [
    [{ screen: 'RetailerLink-amazon' }, { name: 'LinkAccountStartNew', params: { retailerId: 'amazon' } }],
    [
      { '+non_branch_link': 'zuvi://open?savings=AutoLoan' },
      { name: 'FeatureFeedbackSurvey', params: { featureName: 'AutoLoan' } },
    ],
  ]) {
    await openLink(phone, link)
    await expect.poll(() => routeInFront(phone)).toMatchObject(page)
  }

  await openLink(phone, { screen: 'referrals' })
  await phone.expectRoute('Referrals')
  await backToFeed(phone)
  expect(await phone.callsTo('Sentry.captureException')).toEqual([])
})

test('a link that the app does not know leaves the user at home', async ({ phone }) => {
  await phone.start({ user: 'ann' })
  await expectFeed(phone)
  await phone.emit('Branch.brokenLink', { error: 'The link could not be resolved' })
  for (const screen of ['Cashout', 'RetailerLink-nowhere', 7]) await openLink(phone, { screen })

  await expect.poll(() => phone.events('Enter via Deeplink')).toHaveLength(2)
  await phone.expectRoute('TaskList')
})

for (const [what, call, outcome] of [
  ['link', 'Branch.subscribe', 'startedByLink'],
  ['tapped notification', 'PushMessaging.onOpened', 'startedByTap'],
]) {
  test(`a ${what} that starts the app opens its page`, async ({ phone }) => {
    await phone.next(call, outcome)
    await phone.start({ user: 'ann' })

    await expect.poll(() => pathInFront(phone)).toContain('Earnings')
    expect(await phone.events('Enter via Deeplink')).toMatchObject([{ screen: 'earnings' }])
  })
}
