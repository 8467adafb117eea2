import { backToFeed, expectFeed, routeInFront } from './support/feedSteps'
import { expect, test, type PhoneDriver } from './support/journey'
import { goBack, press } from './support/pageSteps'
import { acceptAndContinue, answerSignIn, linkShop } from './support/shopSteps'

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

test('a link closes the web page that lies over the app, and opens over what follows it', async ({ phone }) => {
  await phone.start({ user: 'ann', os: 'ios' })
  await expectFeed(phone)
  await phone.open('EmailLinkHelpPage')
  await press(phone, 'Email/Password not working')
  const webPage = phone.page.getByRole('dialog', { name: 'In-app browser' })
  await expect(webPage).toBeVisible()

  await openLink(phone, { screen: 'earnings' })
  await phone.expectRoute('Earnings')
  await expect(webPage).toBeHidden()
  await goBack(phone)
  await expect(phone.front).toContainText('Welcome back!')
})

const SIGN_INS = {
  ChatGPT: { route: 'ChatGPT', start: 'Sign In With ChatGPT', success: 'Successfully Connected!', leave: 'Done' },
  Gmail: { route: 'EmailLogin', start: 'Sign In With Gmail', success: 'Success!', leave: 'Skip For Now' },
  'Apple Health': { route: 'AppleHealthInstructions', start: 'Connect', success: 'You got 100 pts.', leave: 'Done' },
  'Google Fit': { route: 'GoogleFitInstructions', start: 'Connect', success: 'You got 100 pts.', leave: 'Done' },
  Plaid: { route: 'InAppFirstBankLink', start: 'Link Cards & Purchases', success: '300 point bonus', leave: 'Close' },
}

for (const [os, partner] of [
  ['ios', 'ChatGPT'],
  ['android', 'ChatGPT'],
  ['ios', 'Gmail'],
  ['android', 'Gmail'],
  ['ios', 'Apple Health'],
  ['android', 'Google Fit'],
  ['ios', 'Plaid'],
  ['android', 'Plaid'],
] as const) {
  test(`on ${os} a link waits until a sign-in with ${partner} has shown its success`, async ({ phone }) => {
    const { route, start, success, leave } = SIGN_INS[partner]
    const user = partner === 'Plaid' ? 'ben' : 'ann'
    await phone.start({ user, os, experiments: { CHATGPT_LINK: 'noExtraConsent' } })
    await expectFeed(phone)
    await phone.open(route, { firstTimeLink: true })
    await press(phone, start)
    const signIn = phone.page.getByRole('dialog')
    await expect(signIn).toBeVisible()
    await openLink(phone, { screen: 'earnings' })
    await signIn.getByRole('button', { name: /^(Sign in|Turn On All|Allow|Link the card)$/ }).click()
    await expect(phone.front).toContainText(success)

    await press(phone, leave)
    await phone.expectRoute('Earnings')
  })
}

for (const os of ['ios', 'android'] as const) {
  test(`on ${os} a link does not open underneath Plaid, and leads back to where a further card was linked`, async ({
    phone,
  }) => {
    await phone.start({ user: 'ann', os })
    await expectFeed(phone)
    await phone.open('LinkBank')
    await press(phone, 'Link Purchases')
    const plaid = phone.page.getByRole('dialog')
    await expect(plaid).toBeVisible()
    await openLink(phone, { screen: 'earnings' })
    await phone.page.waitForTimeout(500)
    await phone.expectRoute('LinkBank')
    await plaid.getByRole('button', { name: 'Link the card' }).click()
    await phone.expectRoute('Earnings')
    await goBack(phone)
    await phone.expectRoute('TaskList')
  })
}

for (const partner of ['ChatGPT', 'Plaid'] as const) {
  test(`a link opens once the user gives up a sign-in with ${partner}`, async ({ phone }) => {
    const { route, start } = SIGN_INS[partner]
    await phone.start({ user: 'ben', experiments: { CHATGPT_LINK: 'noExtraConsent' } })
    await expectFeed(phone)
    await phone.open(route)
    await press(phone, start)
    const signIn = phone.page.getByRole('dialog')
    await expect(signIn).toBeVisible()
    await openLink(phone, { screen: 'earnings' })
    await signIn.getByRole('button', { name: 'Close' }).click()
    await phone.expectRoute('Earnings')
  })
}

for (const os of ['ios', 'android'] as const) {
  test(`on ${os} links wait until a result has been seen, and a later one opens over it`, async ({ phone }) => {
    await phone.page.clock.install()
    await phone.start({ user: 'ann', os })
    await expectFeed(phone)
    await phone.open('LinkAccountStartNew', { retailerId: 'target' })
    await acceptAndContinue(phone)
    await openLink(phone, { screen: 'RetailerLink-kroger' })
    await phone.toBackground()
    await answerSignIn(phone, 'Target')
    await phone.expectRoute('AutoSyncWarning')
    await openLink(phone, { screen: 'surveyHome' })
    await phone.toForeground()
    await expect(phone.front).toContainText('Your Target account is now linked!')

    await phone.page.clock.fastForward(2000)
    await openLink(phone, { screen: 'earnings' })
    await phone.expectRoute('Earnings')
    await goBack(phone)
    await phone.expectRoute('SurveyHome')
    await goBack(phone)
    await expect(phone.front).toContainText('Get Paid for Kroger Receipts')
  })
}

test('a sync that a link starts waits behind the page of a later link', async ({ phone }) => {
  await phone.start({ user: 'ann', os: 'android' })
  await expectFeed(phone)
  await linkShop(phone, 'target', 'Target')
  await phone.open('LinkAccountStartNew', { retailerId: 'kroger' })
  await acceptAndContinue(phone)
  await openLink(phone, { screen: 'RetailerSyncAutoStart-target' })
  await openLink(phone, { screen: 'earnings' })
  await answerSignIn(phone, 'Kroger')
  await press(phone, 'Done')
  await phone.expectRoute('Earnings')

  await goBack(phone)
  await expect(phone.front).toContainText('Receipts Synced!')
  await press(phone, "I'll do this later")
  await phone.expectRoute('TaskList')
})
