import { daysAgo } from '../server/accounts'
import { consentsOf } from '../server/api/consents'
import type { NewTask } from '../server/api/exampleTasks'
import { cardsOf } from '../server/api/linking'
import { addTask, appReviewOf, tasksOf } from '../server/api/tasks'
import type { LocalServer } from '../server/server'
import type { RootState } from '../src/store/rootReducer'
import { DAY } from '../src/utils/time'
import { doubleTap } from './support/doubleTap'
import { expectFeed } from './support/feedSteps'
import { expect, test, type PhoneDriver } from './support/journey'

const CLAIM = 'PUT /tasks/:id'

const reward = (description: string, amount: number): NewTask => ({ type: 'email_sync', description, amount })
const THREE_REWARDS = [reward('First', 15), reward('Second', 250), reward('Third', 1999)]

/** Gives Ann these claims and no others, the first on top. She has 4,200 points. */
function offer(server: LocalServer, tasks: NewTask[]) {
  const ann = server.account('ann')
  Object.assign(tasksOf(ann), { incomplete: [], pending: [] })
  tasks.forEach((task, place) => addTask(ann, { createdAt: daysAgo(place), ...task }))
}

function deckOf({ front, page }: PhoneDriver) {
  const deck = front.getByRole('region', { name: 'Claims' })
  const button = (name: string) => deck.getByRole('button', { name, exact: true })
  const expectTop = (title: string) => expect(deck.getByRole('group')).toHaveAccessibleName(title)
  return {
    deck,
    button,
    expectTop,
    expectPoints: (points: string) => expect(page.getByText(`${points} PTS`).first()).toBeVisible(),
    /** Presses a button for the card with that title, once the deck accepts presses again. */
    async press(name: string, title: string) {
      await expectTop(title)
      await expect(deck).toHaveAttribute('aria-busy', 'false')
      await button(name).click()
    },
  }
}

/** Merges fields into a store section, to set up state that only a partner or the phone could cause. */
function arrange<Key extends keyof RootState>({ page }: PhoneDriver, key: Key, fields: Partial<RootState[Key]>) {
  return page.evaluate(
    ({ key, fields }) => {
      const { store } = window.app
      store.dispatch({ type: 'root/restored', payload: { [key]: { ...store.getState()[key], ...fields } } })
    },
    { key: key as keyof RootState, fields: fields as object },
  )
}

test('the points move before the server answers, and are the same after a restart', async ({ phone, server }) => {
  const { deck, press, expectPoints, button } = deckOf(phone)
  offer(server, THREE_REWARDS)
  await phone.next('Haptics.light', 'failure') // which costs no claim
  await phone.start({ user: 'ann' })
  await expect(phone.front.getByRole('heading', { name: 'Claims (3)' })).toBeVisible()

  const answer = server.hold(CLAIM)
  await press('Claim', 'First')
  await expectPoints('4,215')
  await press('Claim', 'Second')
  await expectPoints('4,465')
  await expect(deck.getByRole('group')).toContainText('1K')
  await press('Claim', 'Third')
  await expectPoints('6,464')
  answer()

  await expect.poll(() => phone.events('Claim Task')).toHaveLength(3)
  await expect(deck.getByText('All PTS claimed')).toBeVisible()
  await expect(button('Skip')).toBeHidden()
  expect(server.account('ann').user.points).toBe(6464)

  await phone.restart()
  await expectPoints('6,464')
  await button('Link More').click()
  await expect(phone.page.getByRole('dialog', { name: 'Get more claims' })).toBeVisible()
})

test('ten fast taps claim one card once, and skip none', async ({ phone, server }) => {
  const { deck, expectTop, expectPoints } = deckOf(phone)
  offer(server, THREE_REWARDS)
  await phone.start({ user: 'ann' })
  await expectTop('First')

  await deck.evaluate(async (panel) => {
    const [skip, claim] = panel.querySelectorAll('button')
    for (const button of [...Array.from({ length: 10 }, () => claim), skip]) {
      button.click()
      // Lets the deck render between two taps without running any timers.
      await Promise.resolve()
    }
  })

  await expect(deck).toHaveAttribute('aria-busy', 'false')
  await expectTop('Second')
  await expectPoints('4,215')
  await expect.poll(() => server.calls(CLAIM)).toHaveLength(1)
})

test('a new claim that comes on top as "Skip" is pressed is not skipped', async ({ phone, server }) => {
  const { deck, press, expectTop } = deckOf(phone)
  offer(server, THREE_REWARDS)
  await phone.start({ user: 'ann' })
  await expectFeed(phone)
  await deck.evaluate((panel) => {
    const observer = new MutationObserver(() => {
      if (!panel.querySelector('[aria-label="New"]')) return
      observer.disconnect()
      panel.querySelector('button')!.click()
    })
    observer.observe(panel, { subtree: true, childList: true })
  })
  addTask(server.account('ann'), reward('New', 300))
  await phone.toBackground()
  await phone.toForeground()
  await press('Skip', 'New')
  await expectTop('First')
  expect(await phone.events('User skipped claim')).toHaveLength(1)
})

test('a refused claim comes back at once, and the user is told, on a success screen too', async ({ phone, server }) => {
  const { press, expectTop, expectPoints } = deckOf(phone)
  offer(server, [reward('First', 15), { type: 'gaming_week_streak_bonus', description: 'Streak', amount: 100 }])
  await phone.start({ user: 'ann' })
  const flash = phone.page.getByRole('alert')

  server.next(CLAIM, 400)
  await press('Claim', 'First')
  await flash.getByText('Your claim failed').click()
  await expectPoints('4,200')
  await press('Claim', 'First')
  await expect.poll(() => phone.events('Claim Task')).toHaveLength(1)

  server.next(CLAIM, 400)
  await press('Claim', 'Streak')
  await phone.expectRoute('ClaimFeedGameStreakSuccess')
  await expect(flash).toContainText('Your claim failed')
  await phone.open('Home')
  await expectTop('Streak')
  await expectPoints('4,215')
})

test('a claim whose answer is lost is not sent again, and ends on the balance of the server', async ({
  phone,
  server,
}) => {
  const { press, expectTop, expectPoints } = deckOf(phone)
  offer(server, THREE_REWARDS)
  await phone.start({ user: 'ann' })

  server.next(CLAIM, 'lost')
  await press('Claim', 'First')

  await expectPoints('4,215')
  await expectTop('Second')
  expect(server.calls(CLAIM)).toHaveLength(1)

  server.next(CLAIM, 'lost')
  server.next('GET /tasks/incomplete', 400)
  await press('Claim', 'Second')
  await expect(phone.page.getByRole('alert')).toContainText("We couldn't confirm your claim")
})

test('a skipped card is not claimed, and is back a day later', async ({ phone, server }) => {
  const { press, expectTop } = deckOf(phone)
  offer(server, THREE_REWARDS)
  await phone.start({ user: 'ann' })

  await press('Skip', 'First')
  await phone.toBackground()
  await phone.toForeground()
  await expectTop('Second')
  await expect
    .poll(() => phone.events('User skipped claim'))
    .toMatchObject([{ type: 'STANDARD', name: 'First', points: 15 }])

  await phone.toBackground()
  await phone.page.clock.setSystemTime(Date.now() + DAY + 60_000)
  await phone.toForeground()
  await expectTop('First')
  expect(server.calls(CLAIM)).toEqual([])
})

test('each special claim opens its screen, and is paid', async ({ phone, server }) => {
  const { press } = deckOf(phone)
  const purchase = (description: string, more: Partial<NewTask>): NewTask => ({
    ...reward(description, 10),
    type: 'transaction',
    ...more,
  })
  const inStore = {
    id: 1,
    date: daysAgo(2),
    amount: 9,
    merchantName: 'Shop',
    category: [],
    location: { address: 'Pier 1' },
  }
  const specials: [NewTask, route: string][] = [
    [purchase('Arcade', { isGamingRelated: true }), 'ClaimFeedGameSuccess'],
    [purchase('Kroger', { retailer: 'kroger' }), 'ClaimFeedLinkSuccess'],
    [purchase('Shop', { Transaction: inStore }), 'ClaimFeedLocationRewardSuccess'],
    [{ ...reward('Playtime', 10), type: 'offer_wall_adjoe' }, 'ClaimFeedGamesOffersSuccess'],
    [{ ...reward('Daily', 10), type: 'android_apps_usage_daily' }, 'ClaimFeedPlaytimeDailySuccess'],
    [purchase('Cafe', {}), 'ClaimFeedItemRoktDealPage'],
  ]
  offer(
    server,
    specials.map(([task]) => task),
  )
  // The deal's two days begin five days after the weekday of the sign-up.
  server.account('ann').user.createdAt = daysAgo(5)
  await phone.start({ user: 'ann', experiments: { ROKT_CLAIM_FEED_OFFER_EXPERIMENT: 'withCreditCardPlacement' } })
  await arrange(phone, 'location', { hasEarnedActivationBonus: false })

  for (const [{ description }, route] of specials) {
    await press('Claim', description)
    await phone.expectRoute(route)
    await phone.open('Home')
  }

  await expect.poll(() => server.account('ann').user.points).toBe(4260)
  expect(await phone.events('Special Claim')).toMatchObject(
    ['Gaming', 'LinkRetailer', 'LocationRewardOffer', 'ClaimableGamesOffers'].map((kind) => ({
      specialClaimType: kind,
    })),
  )
})

test('a survey and the prompts open their pages, pay nothing yet, and only the prompts are put aside', async ({
  phone,
  server,
}) => {
  const { deck, press } = deckOf(phone)
  const ann = server.account('ann')
  offer(server, [{ ...reward('About you', 100), type: 'survey' }])
  delete consentsOf(ann).personalized_ads
  appReviewOf(ann).isAsked = true
  await phone.start({ user: 'ann' })
  await expect(phone.front.getByRole('heading', { name: 'Claims (3)' })).toBeVisible()

  for (const [title, route] of [
    ['About you', 'Survey'],
    ['Data Permissions', 'DataPersonalizedOptIn'],
    ['Zuvi Survey', 'AppReviewSurvey'],
  ]) {
    await press('Claim', title)
    await phone.expectRoute(route)
    await phone.open('Home')
    // Nobody has answered the survey yet.
    if (route === 'Survey') await press('Skip', title)
  }

  await expect(deck.getByText('All PTS claimed')).toBeVisible()
  expect(server.calls(CLAIM)).toEqual([])
})

test('nothing is called claimed while the data permissions may still be asked for', async ({ phone, server }) => {
  const { deck, expectTop } = deckOf(phone)
  offer(server, [])
  delete consentsOf(server.account('ann')).personalized_ads
  const release = server.hold('GET /policyAuthorization')
  await phone.start({ user: 'ann' })
  await phone.page.waitForFunction(() => window.app.store.getState().pendingRequests.answered.getTasks)
  await expect(deck).toBeAttached()
  await expect(deck.getByText('All PTS claimed')).toHaveCount(0)
  release()
  await expectTop('Data Permissions')
})

test('a repair card stays until it is repaired or skipped; a chunk sync starts from its card', async ({
  phone,
  server,
}) => {
  const { press } = deckOf(phone)
  offer(server, [])
  const { cards } = cardsOf(server.account('ann'))
  cards[0].isExpired = true
  await phone.start({ user: 'ann', os: 'android', experiments: { ERROR_CARD_DESIGN: 'RED_RE_VERIFY' } })
  await arrange(phone, 'linkedAccount', {
    plaidLinks: cards,
    linkedRetailers: { kroger: { status: 'LINKED', longSyncs: [] } },
  })

  await press('Re-verify', 'Card Connection')
  await phone.expectRoute('LinkBank')
  await phone.open('Home')
  await press('Skip', 'Card Connection')
  await press('Sync Now', 'Sync Kroger')
  await phone.expectRoute('RetailerSuccess')

  const about = { source: 'stacked_claims', error_type: 'plaid_error' }
  expect(await phone.events('[Error flows] fix error clicked')).toMatchObject([about])
  expect(await phone.events('[Error flows] skipped')).toMatchObject([{ ...about, points: 0 }])
})

test('claims that did not load are not called claimed', async ({ phone, server }) => {
  const { deck, button, expectTop } = deckOf(phone)
  offer(server, THREE_REWARDS)
  const recover = server.always('GET /tasks/incomplete', 400)
  await phone.start({ user: 'ann' })

  await expect(deck.getByText("Your claims didn't load")).toBeVisible()
  const answer = server.hold('GET /tasks/incomplete') // or an automatic retry could remove the button before the click
  recover()
  await button('Try Again').click()
  await expect(deck.getByText("Your claims didn't load")).toBeHidden()
  answer()
  await expectTop('First')
})

test('the second tap of a double tap on "Claim" presses nothing on the success page', async ({ phone, server }) => {
  const { button } = deckOf(phone)
  offer(server, [{ ...reward('Playtime', 10), type: 'offer_wall_adjoe' }])
  await phone.page.clock.install()
  await phone.start({ user: 'ann', experiments: { NATIVE_OFFERS: 'test' } })
  const offers = phone.front.getByRole('button', { name: /\d PTS.* Play/ })
  // Once before, so that the page and its offers are loaded.
  await phone.open('ClaimFeedGamesOffersSuccess', { task: { type: 'offer_wall_adjoe', amount: 10 } })
  await expect(offers).toHaveCount(4)
  await phone.open('Home')

  await doubleTap(button('Claim'), () => expect(offers).toHaveCount(4))

  expect(await phone.events('[NativeOffers] List Item CTA clicked')).toEqual([])
  await phone.expectRoute('ClaimFeedGamesOffersSuccess')
})
