// These check the navigation library's behaviour that every page relies on. They navigate the way the app's code does.
import type { NavigationState, PartialState } from '@react-navigation/native'
import { doubleTap } from './support/doubleTap'
import { routeInFront } from './support/feedSteps'
import { expect, test, type PhoneDriver, WITH_MOTION } from './support/journey'
import { buttonWith, goBack } from './support/pageSteps'

const dispatch = (phone: PhoneDriver, type: string, payload?: object) =>
  phone.page.evaluate((action) => window.app.nav.dispatch(action), { type, payload })

async function navigate(phone: PhoneDriver, name: string, params?: object, arrivesAt = name) {
  await dispatch(phone, 'NAVIGATE', { name, params })
  await phone.expectRoute(arrivesAt)
}

const rootState = (phone: PhoneDriver) => phone.page.evaluate(() => window.app.nav.getRootState()!)
const namesIn = (state?: NavigationState | PartialState<NavigationState>) => state?.routes.map(({ name }) => name)

async function isDrawerOpen(phone: PhoneDriver) {
  const history = (await rootState(phone)).routes[0].state?.history as { type: string }[]
  return history.some(({ type }) => type === 'drawer')
}

/** The browser's history follows the navigation a moment later. */
async function backFrom(phone: PhoneDriver, name: string) {
  await expect(phone.page).toHaveURL(new RegExp(`${name}$`))
  await phone.back()
}

test.describe('signed in', () => {
  test.beforeEach(({ phone }) => phone.start({ user: 'ann', os: 'android' }))

  test('naming an open route returns to it, with its own parameters unless new ones are given', async ({ phone }) => {
    await navigate(phone, 'MoreEarnings', { challengesOrMoreEarnings: 'challenges' })
    const opened = await routeInFront(phone)
    await navigate(phone, 'Earnings')

    await navigate(phone, 'MoreEarnings')
    expect(await routeInFront(phone)).toEqual(opened)
    expect(namesIn(await rootState(phone))).toEqual(['Home', 'MoreEarnings'])

    await navigate(phone, 'Earnings')
    await navigate(phone, 'MoreEarnings', { challengesOrMoreEarnings: 'more' })
    expect(await routeInFront(phone)).toMatchObject({ key: opened.key, params: { challengesOrMoreEarnings: 'more' } })

    await dispatch(phone, 'PUSH', { name: 'MoreEarnings' })
    expect(namesIn(await rootState(phone))).toEqual(['Home', 'MoreEarnings', 'MoreEarnings'])
  })

  test('an open feature stack comes forward with its history, and is returned into', async ({ phone }) => {
    await navigate(phone, 'LocationRewards', undefined, 'LocationRewardsStart')
    await navigate(phone, 'LocationRewardsHowItWorks', { incentive: 0 })
    expect((await routeInFront(phone)).params).toEqual({ isOnboarding: false, incentive: 0 })
    await navigate(phone, 'Earnings')

    await navigate(phone, 'LocationRewards', undefined, 'LocationRewardsHowItWorks')
    await navigate(phone, 'LocationRewards', { screen: 'LocationRewardsStart' }, 'LocationRewardsStart')
    expect(namesIn((await rootState(phone)).routes[1].state)).toEqual(['LocationRewardsStart'])
  })

  test('a tab is found by its name from any depth, and what lay above it closes', async ({ phone }) => {
    await navigate(phone, 'Earnings')
    await navigate(phone, 'Cashout', undefined, 'CashoutLandingPage')
    await navigate(phone, 'Accounts', undefined, 'CardLinkSettings')
    expect(namesIn(await rootState(phone))).toEqual(['Home'])

    await navigate(phone, 'Earnings')
    await navigate(phone, 'Home', undefined, 'CardLinkSettings')
    await navigate(phone, 'Home', undefined, 'TaskList')
  })

  test('naming the route beneath the sidebar closes the sidebar', async ({ phone }) => {
    await dispatch(phone, 'OPEN_DRAWER')
    await expect.poll(() => isDrawerOpen(phone)).toBe(true)

    await navigate(phone, 'Main', undefined, 'TaskList')
    await expect.poll(() => isDrawerOpen(phone)).toBe(false)
  })

  test('a name from outside opens its page, unless it is unknown or the page needs a record', async ({ phone }) => {
    await dispatch(phone, 'OPEN_NAMED_ROUTE', { name: 'Nowhere' })
    await dispatch(phone, 'OPEN_NAMED_ROUTE', { name: 'Survey' })
    await dispatch(phone, 'OPEN_NAMED_ROUTE', { name: 'Gigwork', screen: 'GigworkCategories' })

    await phone.expectRoute('GigworkCategories')
    expect(namesIn(await rootState(phone))).toEqual(['Home', 'Gigwork'])
  })

  test('a page that has been covered or closed moves nothing, but may change its own parameters', async ({ phone }) => {
    await navigate(phone, 'Earnings')
    const earnings = await routeInFront(phone)
    const byEarnings = (type: string, payload: object = {}) =>
      phone.page.evaluate((action) => window.app.nav.dispatch(action), { type, payload, source: earnings.key })
    await navigate(phone, 'Accounts', undefined, 'CardLinkSettings')
    await byEarnings('NAVIGATE', { name: 'Referrals' })
    await navigate(phone, 'Earnings')
    await byEarnings('GO_BACK')
    await phone.expectRoute('Earnings')

    const { key: source } = await routeInFront(phone)
    await navigate(phone, 'Cashout', undefined, 'CashoutLandingPage')
    for (const [type, payload] of [
      ['GO_BACK'],
      ['POP_TO_TOP'],
      ['NAVIGATE', { name: 'Home' }],
      ['REPLACE', { name: 'MoreEarnings' }],
      ['SET_PARAMS', { params: { isRead: true } }],
    ] as const) {
      await phone.page.evaluate((action) => window.app.nav.dispatch(action), { type, payload, source })
    }
    await phone.expectRoute('CashoutLandingPage')
    const { routes } = await rootState(phone)
    expect(routes).toMatchObject([
      { name: 'Home' },
      { name: 'Earnings', params: { isRead: true } },
      { name: 'Cashout' },
    ])
  })

  test('a navigation that no navigator handles is reported, and going back from Home is not', async ({ phone }) => {
    await dispatch(phone, 'GO_BACK')
    await dispatch(phone, 'NAVIGATE', { name: 'GigworkCategories' })
    await dispatch(phone, 'PUSH', { name: 'Nowhere' })

    await expect
      .poll(() => phone.unhandledNavigations)
      .toEqual(['Unhandled navigation: NAVIGATE to "GigworkCategories"', 'Unhandled navigation: PUSH to "Nowhere"'])
    phone.unhandledNavigations.length = 0
    expect(await phone.callsTo('Sentry.captureException')).toHaveLength(2)
    expect(namesIn(await rootState(phone))).toEqual(['Home'])
  })

  test('the back key takes one page at a time, then returns from a tab to Home', async ({ phone }) => {
    await navigate(phone, 'Referrals')
    await expect(phone.page).toHaveURL(/Referrals$/)
    await navigate(phone, 'Earnings')
    await expect(phone.page).toHaveURL(/Earnings$/)
    await navigate(phone, 'Cashout', undefined, 'CashoutLandingPage')

    await backFrom(phone, 'CashoutLandingPage')
    await phone.expectRoute('Earnings')
    await backFrom(phone, 'Earnings')
    await phone.expectRoute('Referrals')
    await backFrom(phone, 'Referrals')
    await phone.expectRoute('TaskList')
  })

  test('going back from the last page of a flow leaves the flow', async ({ phone }) => {
    const ends: [page: string, params: object, last: string, params: object][] = [
      ['EmailLinkHowItWorks', {}, 'EmailLinkingSuccess', { isFirstLink: true }],
      ['ChatGPTLinkHowItWorks', {}, 'ChatGPTLinkingSuccess', { account: { email: 'ann@chat.example' } }],
      ['GoogleFitInstructions', {}, 'GoogleFitRewardsSuccess', {}],
      ['LinkAccountStartNew', { retailerId: 'target' }, 'AutoSyncWarning', { retailer: 'target' }],
      ['ReceiptsDataDividendsOptInPageOne', {}, 'ReceiptsDataDividendsOptInSuccess', {}],
      ['DataAnonymizedOptIn', {}, 'DataOptInFinish', { optedIn: true }],
      ['OnboardingAndroidDataUsageAccess', {}, 'OnboardingAndroidDataUsageAccessSuccessClaim', {}],
    ]
    for (const [page, params, last, lastParams] of ends) {
      await phone.open(page, params)
      await phone.expectRoute(page)
      await phone.open(last, lastParams)
      await expect(
        phone.front.getByRole('heading', { name: /^Success|^Got it!|activated!$|^Fetching Data/ }),
      ).toBeVisible()
      await goBack(phone)
      await phone.expectRoute('TaskList')
    }
  })

  test('each move to another page is one screen view', async ({ phone }) => {
    await navigate(phone, 'Earnings')
    await navigate(phone, 'Cashout', undefined, 'CashoutLandingPage')
    await dispatch(phone, 'SET_PARAMS', { params: { unread: true } })

    await expect.poll(() => phone.events('View CashoutLandingPage')).toMatchObject([{ from: 'Earnings' }])
    expect(await phone.events('View Earnings')).toMatchObject([{ from: 'TaskList' }])
    expect(await phone.events('View Cashout')).toEqual([])
  })

  test('a session that ends takes its pages with it', async ({ phone, server }) => {
    await navigate(phone, 'Earnings')
    server.accounts.expireAccessTokens()
    server.accounts.revokeRefreshTokens()
    await phone.toBackground()
    await phone.toForeground()

    await phone.expectRoute('Launch')
    expect(namesIn(await rootState(phone))).toEqual(['Launch'])
  })
})

test('the arrow of the sign-in header leads back to the launch screen', async ({ phone }) => {
  await phone.start()
  await navigate(phone, 'PhoneSignin')

  await phone.page.getByRole('button', { name: 'Back', exact: true }).click()
  await phone.expectRoute('Launch')
})

test.describe('with motion', () => {
  test.use(WITH_MOTION)

  test('a page slides in once, however often its button is tapped, and back out', async ({ phone }) => {
    const { clock } = phone.page
    const left = async () => Math.round((await phone.front.boundingBox())!.x)
    await clock.install()
    await phone.start({ user: 'ann', experiments: { CASHOUT_PROGRESS_BAR: 'pedestal' } })
    await doubleTap(buttonWith(phone, '4,200 PTS Cash Out'), async () => {
      await phone.expectRoute('Earnings')
      expect(await left()).toBe(390)
      await clock.runFor(150)
      expect(await left()).toBeLessThan(390)
      expect(await left()).toBeGreaterThan(0)
    })
    await expect.poll(left).toBe(0)
    expect(namesIn(await rootState(phone))).toEqual(['Home', 'Earnings'])

    await goBack(phone)
    await phone.front.getByRole('button', { name: 'Claim', exact: true }).first().click()
    await expect.poll(() => phone.events('Claim Task')).toHaveLength(1)
    await expect(phone.page.getByText('Current Balance')).toBeHidden()
  })
})
