import type { BitlabsGameOffer } from '../src/api/records/offers'
import { failureFlash } from './support/accountSteps'
import { doubleTap } from './support/doubleTap'
import { backToFeed, card, expectFeed } from './support/feedSteps'
import { expect, test, type PhoneDriver } from './support/journey'
import { openedLinks, openGame, startButton } from './support/offerSteps'
import { buttonWith, heading } from './support/pageSteps'
import { grantPlaytime, passUsageGate } from './support/usageGateSteps'

const NATIVE_OFFERS = 'test'

const partnerButton = (title: string) => (phone: PhoneDriver) => card(phone, title).getByRole('button')

const WALLS = [
  { name: 'AdJoe', control: (phone: PhoneDriver) => buttonWith(phone, 'Dedud Ired'), path: '/play?user_id=1001&idfa=' },
  { name: 'Besitos', control: (phone: PhoneDriver) => buttonWith(phone, 'Raroz Urud'), path: '/v2/tq4mz8vbnc2y/1001' },
  { name: 'Revu', control: partnerButton('RevU Offers'), path: '/wallresp/0/offers?uid=1001' },
  { name: 'AdGem', control: partnerButton('AdGem Offers'), path: '/v1/wall?appid=0&playerid=1001' },
]

const BITLABS_GAME: BitlabsGameOffer = {
  id: 7,
  anchor: 'Moon Garden',
  click_url: 'https://games.example/7',
  support_url: 'https://help.example/7',
  total_points: '1500',
  requirements: 'New users only. Spend $4.99',
  events: [
    { uuid: 'a', name: 'Install', points: 0, completed: true },
    { uuid: 'b', name: 'Reach level 5', points: 100, promotional_points: 1500 },
  ],
}

async function start(phone: PhoneDriver, os: 'ios' | 'android', experiments?: Record<string, string>) {
  await phone.always('AddressOpener.open', 'opened')
  await phone.start({ user: 'ann', os, experiments: { NATIVE_OFFERS, ...experiments } })
  await expectFeed(phone)
}

const expectLastLink = (phone: PhoneDriver, part: string) =>
  expect.poll(async () => (await openedLinks(phone)).at(-1)).toContain(part)

test('on iOS each wall opens at once, also behind the note that it is discontinued', async ({ phone }) => {
  await start(phone, 'ios', { OFFER_WALL_REMOVAL: 'test' })
  await phone.open('OfferWallHome')
  await expect(heading(phone, 'Rewarded Games and Offers')).toBeVisible()
  await expect(buttonWith(phone, 'Dedud Ired')).toBeHidden()

  for (const [type, walls] of [
    ['games', WALLS.slice(0, 2)],
    ['actions', WALLS.slice(2)],
  ] as const) {
    await backToFeed(phone)
    await phone.open('NativeOffersListPage', { type, myGames: type === 'games' })
    await phone.front.getByRole('link', { name: 'here.' }).click()
    await phone.expectRoute('OfferWallSecondaryPage')
    for (const { name, control, path } of walls) {
      await control(phone).click()
      await expectLastLink(phone, path)
      expect(await phone.events(`[Offerwall] ${name} Clicked`)).toHaveLength(1)
    }
    await buttonWith(phone, 'Close').click()
    await phone.expectRoute('TaskList')
  }
})

for (const { name, control, path } of WALLS) {
  test(`on Android the ${name} wall opens behind the usage-access gate, and then without it`, async ({ phone }) => {
    await phone.always('Adjoe.showCatalog', 'failure')
    await start(phone, 'android')
    const opened = async () => (name === 'AdJoe' ? phone.callsTo('Adjoe.showCatalog') : openedLinks(phone))

    await phone.open('OfferWallHome')
    await expect(heading(phone, 'Rewarded Games and Offers')).toBeVisible()
    await control(phone).click()
    await passUsageGate(phone)
    await expect.poll(opened).toHaveLength(1)
    expect(await phone.events(`[Offerwall] ${name} Clicked`)).toEqual([])

    await phone.open('NativeOffersListPage', { type: name === 'Revu' || name === 'AdGem' ? 'actions' : 'games' })
    await expect(buttonWith(phone, 'Close')).toBeVisible()
    await control(phone).click()
    await expect.poll(opened).toHaveLength(2)
    await phone.expectRoute('NativeOffersListPage')
    if (name === 'AdJoe') {
      await expect.poll(() => phone.events('[Offerwall] AdJoe Error')).toHaveLength(1)
      await expect(failureFlash(phone)).toBeVisible()
    } else expect(await openedLinks(phone)).toEqual([expect.stringContaining(path), expect.stringContaining(path)])
  })
}

test('on Android a failed permission check is said, and the wall can be pressed again', async ({ phone, server }) => {
  grantPlaytime(server)
  await start(phone, 'android')
  await phone.open('OfferWallSecondaryPage', { type: 'actions' })
  const revu = partnerButton('RevU Offers')(phone)
  await revu.waitFor()
  await phone.next('PackageStats.checkUsageStatsPermission', 'failure')
  await revu.click()
  await expect(failureFlash(phone)).toBeVisible()
  await doubleTap(revu, () => expectLastLink(phone, '/wallresp/'))
  expect(await openedLinks(phone)).toHaveLength(1)
  await phone.expectRoute('OfferWallSecondaryPage')
})

test('a BitLabs game shows its goals, and opens behind the gate', async ({ phone }) => {
  await start(phone, 'android')
  const openPage = (offer: BitlabsGameOffer) =>
    phone.open('BitlabsGameDetailsPage', { offer, offerPosition: 2, source: 'homepage' })

  await openPage(BITLABS_GAME)
  await expect(phone.front).toContainText('Reach level 5 to start earning')
  await expect(phone.front.getByRole('listitem')).toHaveText([/Install$/, 'Reach level 51,500 pts'])
  await expect(phone.front.getByText('Spend $4.99', { exact: true })).toBeVisible()
  await phone.front.getByRole('link', { name: 'submit a ticket' }).click()
  await expectLastLink(phone, 'https://help.example/7')
  await buttonWith(phone, 'Earn 1,500 pts').click()
  await passUsageGate(phone)
  await expectLastLink(phone, 'https://games.example/7')

  await openPage(BITLABS_GAME)
  await buttonWith(phone, 'Earn 1,500 pts').click()
  await expect
    .poll(() => phone.events('[BitlabsAPI] Link CTA clicked'))
    .toMatchObject([
      { offerId: 7, offerPosition: 2, flow: 'app_usage_data_success' },
      { offerId: 7, offerPosition: 2, source: 'homepage' },
    ])
  await openPage({ ...BITLABS_GAME, inProgress: true })
  await expect(phone.front).toContainText('To continue playing and earning, open the Moon Garden app directly')
  await expect(buttonWith(phone, /^Earn/)).toBeHidden()
})

test.describe('the tracking nudges on iOS', () => {
  async function startGame(phone: PhoneDriver, nudge: string) {
    await openGame(phone, 'Castle Sprout')
    await startButton(phone).click()
    await phone.expectRoute(nudge)
  }

  async function allowInSettings(phone: PhoneDriver) {
    await buttonWith(phone, 'Update Settings').click()
    const settings = phone.page.getByRole('dialog', { name: 'Settings' })
    await settings.waitFor()
    await phone.always('AdvertisingId.read', 'id')
    await settings.getByRole('button', { name: 'Back to Zuvi' }).click()
  }

  test('allowing tracking leads to the game nudge once, and going back stays back', async ({ phone }) => {
    await phone.always('AdvertisingId.read', 'limited')
    await start(phone, 'ios', { NATIVE_GAMES_IOS_ATT_NUDGE: 'BETTER_TRACKING_COPY' })
    await startGame(phone, 'AttNudgeZuvi')
    await expect(phone.front).toContainText('typically have 50% more tracked activities*')
    await allowInSettings(phone)
    await expect(buttonWith(phone, 'Install Castle Sprout')).toBeVisible()

    await phone.back()
    await expect(heading(phone, 'Improve Reward Tracking')).toBeVisible()
    await phone.toBackground()
    await phone.toForeground()
    await buttonWith(phone, 'Close').click()
    await phone.expectRoute('NativeOfferDetailsPage')

    await startButton(phone).click()
    await buttonWith(phone, 'Install Castle Sprout').click()
    await phone.expectRoute('TaskList')
    expect(await phone.events('[NativeOffers] Link CTA clicked')).toMatchObject([
      { offerName: 'Castle Sprout', source: 'home', offerStatus: 'new', flow: 'att_nudge', screen: 'att_nudge_game' },
    ])
  })

  test('after three game nudges, skipping or allowing opens the game itself', async ({ phone }) => {
    await phone.always('AdvertisingId.read', 'id')
    await start(phone, 'ios', { NATIVE_GAMES_IOS_ATT_NUDGE: 'MIGHT_NOT_RECEIVE_REWARDS_COPY' })
    for (let shown = 0; shown < 2; shown++) {
      await startGame(phone, 'AttNudgeGame')
      await backToFeed(phone)
    }
    await phone.always('AdvertisingId.read', 'limited')
    await startGame(phone, 'AttNudgeZuvi')
    await expect(phone.front).toContainText('you might not receive rewards')
    await buttonWith(phone, 'Skip').click()
    await expect(buttonWith(phone, 'Install Castle Sprout')).toBeVisible()
    await phone.back()

    await buttonWith(phone, 'Skip').click()
    await expect.poll(() => openedLinks(phone)).toHaveLength(1)
    await allowInSettings(phone)
    await expect.poll(() => openedLinks(phone)).toHaveLength(2)
    await phone.toBackground()
    await phone.toForeground()
    await buttonWith(phone, 'Close').click()
    await phone.expectRoute('NativeOfferDetailsPage')
    expect(await phone.events('[NativeOffers] Link CTA clicked')).toMatchObject([
      { screen: 'att_nudge_zuvi' },
      { screen: 'att_nudge_zuvi' },
    ])
  })
})
