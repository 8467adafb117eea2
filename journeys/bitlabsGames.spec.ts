import type { BitlabsGameOffer } from '../src/api/records/offers'
import type { OffersState } from '../src/store/offers/offersSection'
import { backToFeed, expectFeed, routeInFront } from './support/feedSteps'
import { expect, test, type PhoneDriver } from './support/journey'
import { buttonWith, heading } from './support/pageSteps'

const game = (id: number, anchor: string, more?: Partial<BitlabsGameOffer>): BitlabsGameOffer => ({
  id,
  anchor,
  click_url: `https://games.example/${id}`,
  total_points: '1500',
  ...more,
})

const GAMES = [
  game(1, 'Moon Garden'),
  game(2, 'Left Out'),
  game(3, 'The Very Long Voyage', { is_sticky: true, app_metadata: { categories: ['Unknown', 'Word'] } }),
]

/** No action fills these lists, so the store is given a fixed state that holds them. */
function showGames({ page }: PhoneDriver, bitlabsGames: OffersState['bitlabsGames']) {
  return page.evaluate((bitlabsGames) => {
    const { store } = window.app
    const state = store.getState()
    store.replaceReducer(() => ({ ...state, offers: { ...state.offers, bitlabsGames } }))
  }, bitlabsGames)
}

for (const [cohort, firstCard, source] of [
  ['control', /^The Very Long Vo\.\.\.1,500 ptsPlay$/, 'homepage'],
  ['TAGS_ONLY', /^The Very Long Vo\.\.\..*Word1,500 pts$/, 'homepage'],
  ['BIG_CARD', /^The Very Long Voyage.*Word1,500 ptsPlay$/, undefined],
] as const) {
  test(`in cohort ${cohort} Home lists two BitLabs games, the pinned one first`, async ({ phone }) => {
    await phone.start({ user: 'ann', experiments: { BITLABS_GAMES_HOME_PAGE: 'test', NATIVE_OFFER_CARD: cohort } })
    await expectFeed(phone)
    await expect(heading(phone, 'More Rewarded Games')).toBeHidden()
    const cards = buttonWith(phone, /1,500 pts/)

    await showGames(phone, { offers: GAMES, startedOffers: [], isLoading: true })
    await expect(phone.front.getByRole('progressbar', { name: 'Loading games' })).toBeVisible()
    await expect(cards).toHaveCount(0)

    await showGames(phone, { offers: GAMES, startedOffers: [], isLoading: false })
    await expect(cards).toHaveText([firstCard, /^Moon Garden/])
    await cards.last().click()
    await phone.expectRoute('BitlabsGameDetailsPage')
    expect((await routeInFront(phone)).params).toEqual({ offer: GAMES[0], offerPosition: 2, source })
    expect(await phone.events('[BitlabsAPI] List Item CTA clicked')).toMatchObject([
      { offerId: 1, offerName: 'Moon Garden', offerPosition: 2 },
    ])

    await backToFeed(phone)
    await heading(phone, 'More Rewarded Games').locator('../../..').getByRole('button', { name: 'View All' }).click()
    await phone.expectRoute('Gaming')
    expect(await phone.events('[BitlabsAPI] View All CTA clicked')).toHaveLength(1)
  })
}
