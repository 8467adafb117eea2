import { describe, expect, test, vi } from 'vitest'
import { playCountsOf } from '../../../server/api/games'
import { offersOf } from '../../../server/api/offers'
import { tasksOf } from '../../../server/api/tasks'
import { startStore, startTestApp } from '../../../simulator/startTestApp'
import type { NativeOffer } from '../../api/records/offers'
import { DAY, HOUR, MINUTE, SECOND } from '../../utils/time'
import { logout } from '../auth/authOperations'
import { chooseFeaturedGame } from '../featuredGame/featuredGameOperations'
import { displayGameOf } from '../featuredGame/featuredGameRules'
import { fresh } from '../freshFetch'
import { getPlayCounts, submitGameResult } from '../zuviGame/zuviGameOperations'
import { getOfferById, getOffers, updateUserGamingPreferences } from './offersOperations'

const names = (offers: NativeOffer[]) => offers.map(({ name }) => name)
const game = (id: number, fields: Partial<NativeOffer> = {}) =>
  ({ id, name: `Game ${id}`, rank: 0, ...fields }) as NativeOffer
const later = (ms: number) => vi.setSystemTime(Date.now() + ms)

describe('the offers', () => {
  test('are sorted into games, locked games and actions, and fetched once a minute at most', async () => {
    const { dispatch, state, server } = await startTestApp({ user: 'ann', os: 'android' })
    offersOf(server.account('ann')).offers[1].locked = true
    await dispatch(getOffers())
    expect(state().offers.games).toHaveLength(8)
    expect(names(state().offers.lockedGames)).toEqual(['Castle Sprout', 'Moon Garden II', 'Rocket Rally'])
    expect(names(state().offers.actions)).toEqual(['Pocket Budget', 'Fresh Crate'])
    expect(state().localStorage.showOfferWalls).toBe(true)

    later(50 * SECOND)
    await dispatch(getOffers())
    expect(server.calls('GET /offers')).toMatchObject([{ query: { platform: 'Android' } }])
    later(10 * SECOND)
    await dispatch(getOffers())
    expect(server.calls('GET /offers')).toHaveLength(2)
  })

  test('an answer with nothing but bare games still gives screens all that they read', async () => {
    const { dispatch, state, server } = await startTestApp({ user: 'ann' })
    server.next('GET /offers', { status: 200, body: { games: [{ id: 1, name: 'Bare', payout: '1200' }] } })
    await dispatch(getOffers()).unwrap()
    expect(state().offers).toMatchObject({
      games: [{ payout: 1200, link: '', goals: [], otherTags: [], displayDetails: { instructions: [] } }],
      actions: [],
      streaks: { weekly: { weekStreak: 0, activeThisWeek: false } },
    })
  })

  test('an answer without a streak leaves the last one standing', async () => {
    const { dispatch, state, server } = await startTestApp({ user: 'ann' })
    await dispatch(getOffers())
    server.next('GET /offers', { status: 200, body: { games: [] } })
    await dispatch(fresh(getOffers()))
    expect(state().offers).toMatchObject({ games: [], streaks: { weekly: { weekStreak: 3, activeThisWeek: true } } })
  })

  test('a game that is fetched alone moves between the lists as the server locks it', async () => {
    const { dispatch, state, server } = await startTestApp({ user: 'ann' })
    await dispatch(getOffers())
    const [first] = offersOf(server.account('ann')).offers
    for (const locked of [true, false, false]) {
      first.locked = locked
      await dispatch(getOfferById({ id: first.id })).unwrap()
      const count = (list: NativeOffer[]) => list.filter(({ id }) => id === first.id).length
      expect([count(state().offers.games), count(state().offers.lockedGames)]).toEqual(locked ? [0, 1] : [1, 0])
    }
    await expect(dispatch(getOfferById({ id: NaN })).unwrap()).rejects.toBe('unknown')
  })

  test('a boost is over at its end, without a fetch, and also for a stored game', async () => {
    const { dispatch, state, server, persistor } = await startTestApp({ user: 'ann' })
    const boostedGame = offersOf(server.account('ann')).offers.find(({ boostDetails }) => boostDetails?.isBoosted)!
    offersOf(server.account('ann')).offers = [{ ...boostedGame, rank: 0, inProgress: false }]
    await dispatch(getOffers())
    await vi.waitFor(() => expect(state().featuredGame.featuredGame?.game.boostDetails?.isBoosted).toBe(true))
    await persistor.flush()
    const over = {
      boostDetails: { isBoosted: false },
      goals: boostedGame.goals.map(() => ({ boostDetails: { isBoosted: false } })),
    }

    vi.setSystemTime(boostedGame.boostDetails!.boostEndsAt!)
    await dispatch(updateUserGamingPreferences(['word']))
    expect(state().offers.games).toMatchObject([over])
    expect(server.calls('GET /offers')).toHaveLength(1)
    expect((await startStore()).state().featuredGame.featuredGame?.game).toMatchObject(over)
  })

  test('a play counts once, whenever its report is answered', async () => {
    const { dispatch, state, server } = await startTestApp({ user: 'ann' })
    const play = () => dispatch(submitGameResult({ gameName: 'wordGrid', isWin: true, duration: 40 }))
    const answerReport = server.hold('POST /zuvi-game/submit-result')
    const first = play()
    await expect.poll(() => playCountsOf(server.account('ann')).wordGrid).toBe(1)
    await dispatch(getPlayCounts())
    answerReport()
    await first
    expect(state().zuviGame.dailyPlayCounts).toEqual({ wordGrid: 1 })

    const answerOffers = server.hold('GET /offers')
    const offers = dispatch(getOffers())
    await expect.poll(() => server.calls('GET /offers')).toHaveLength(2)
    await play()
    expect(state().zuviGame.dailyPlayCounts).toEqual({ wordGrid: 2 })
    answerOffers()
    await offers
    expect(state().zuviGame.dailyPlayCounts).toEqual({ wordGrid: 2 })
  })

  test("a play that ends after midnight in Los Angeles is the new day's first", async () => {
    vi.setSystemTime(new Date('2025-07-14T06:59:00Z'))
    const { dispatch, state } = await startTestApp({ user: 'ann' })
    const play = () => dispatch(submitGameResult({ gameName: 'wordGrid', isWin: false, duration: 45 }))
    await play()
    later(2 * MINUTE)
    await play()
    expect(state().zuviGame.dailyPlayCounts).toEqual({ wordGrid: 1 })
    await play()
    expect(state().zuviGame.dailyPlayCounts).toEqual({ wordGrid: 2 })
  })

  test('the covers load, and a goal reached behind the link becomes a claim', async () => {
    const { dispatch, state, server } = await startTestApp({ user: 'cleo' })
    await dispatch(getOffers())
    const { games, actions } = state().offers
    const pictures = [...games, ...actions].flatMap(({ displayDetails }) => [
      displayDetails.imageUrl,
      displayDetails.backgroundImageUrl,
    ])
    for (const picture of pictures)
      if (picture) expect((await fetch(picture.image)).headers.get('content-type')).toMatch('image/')

    await fetch(games[0].link, { method: 'POST' })
    const offer = await dispatch(getOfferById({ id: games[0].id })).unwrap()
    expect(offer).toMatchObject({ inProgress: true })
    expect(offer.goals.filter(({ completed }) => completed)).toHaveLength(1)
    expect(tasksOf(server.account('cleo')).incomplete.at(-1)).toMatchObject({ amount: offer.goals[0].payout })
  })

  test('the chosen categories are kept once the server has them, and sent again at once only when changed', async () => {
    const { dispatch, state, server } = await startTestApp({ user: 'cleo' })
    await dispatch(updateUserGamingPreferences(['word']))
    await dispatch(updateUserGamingPreferences(['word']))
    await dispatch(updateUserGamingPreferences(['word', 'card']))
    expect(server.calls('PUT /offers/gaming-preferences')).toHaveLength(2)
    expect(state().offers.userPreferences.gameCategories).toEqual(['word', 'card'])
  })

  test('a play counts at once, also when its report is lost, and is reported only once', async () => {
    const { dispatch, state, server, phone } = await startTestApp({ user: 'ann' })
    server.next('POST /zuvi-game/submit-result', 'offline')
    await dispatch(submitGameResult({ gameName: 'wordGrid', isWin: true, duration: 40 }))
    expect(state().zuviGame).toMatchObject({
      dailyPlayCounts: { wordGrid: 1 },
      lastShownScreenType: 'recommended',
      loading: false,
    })
    expect(phone.events('[ZuviGame] Error submitting game result')).toMatchObject([{ gameName: 'wordGrid' }])

    await dispatch(submitGameResult({ gameName: 'colorSort', isWin: false, duration: 9 }))
    await dispatch(getOffers())
    expect(state().zuviGame.dailyPlayCounts).toEqual({ colorSort: 1 })
  })

  test.each(['lost', 'offline'] as const)(
    'a win whose report is %s is confirmed if the server has it',
    async (fault) => {
      const { dispatch, server } = await startTestApp({ user: 'ann' })
      const play = () => dispatch(submitGameResult({ gameName: 'wordGrid', isWin: true, duration: 40 })).unwrap()
      await play()
      server.next('POST /zuvi-game/submit-result', fault)
      expect(await play()).toBe(fault === 'lost')
    },
  )

  test('the play counts can be fetched without the offers, and not again after them', async () => {
    const { dispatch, state, server } = await startTestApp({ user: 'ann' })
    playCountsOf(server.account('ann')).wordGrid = 2
    await dispatch(getPlayCounts())
    expect(state()).toMatchObject({ zuviGame: { dailyPlayCounts: { wordGrid: 2 } }, offers: { games: [] } })
    await dispatch(getPlayCounts())
    expect(server.calls('GET /offers')).toHaveLength(1)

    later(61 * SECOND)
    await Promise.all([dispatch(getOffers()), dispatch(getPlayCounts())])
    expect(server.calls('GET /offers')).toHaveLength(2)
  })
})

describe('the featured game', () => {
  async function start() {
    const app = await startTestApp({ user: 'ann' })
    const choose = async (games: NativeOffer[]) => {
      await app.dispatch(chooseFeaturedGame({ games }))
      return app.state().featuredGame.featuredGame?.game
    }
    return { ...app, choose }
  }

  test('stays for a week, and comes again only when all have had their turn', async () => {
    const { choose, state } = await start()
    const games = [game(1, { rank: 1 }), game(2), game(3), game(4, { inProgress: true })]
    const first = (await choose(games))!
    later(7 * DAY - HOUR)
    expect(await choose(games.map((each) => ({ ...each, inProgress: true })))).toMatchObject({
      id: first.id,
      inProgress: true,
    })
    later(HOUR)
    expect([first.id, (await choose(games))!.id].sort()).toEqual([2, 3])
    later(7 * DAY)
    expect(await choose(games)).toMatchObject({ id: 2 })
    expect(state().featuredGame.previouslyFeaturedGames).toHaveLength(1)
  })

  test('is replaced at once when it leaves the list', async () => {
    const { choose, phone } = await start()
    await choose([game(1)])
    expect(await choose([game(2)])).toMatchObject({ id: 2 })
    expect(phone.events('[FeaturedGame] Current Featured Game No Longer Exists')).toHaveLength(1)
    expect(await choose([game(3, { rank: 1 })])).toBeUndefined()
  })

  const pick = { game: game(1), featuredDate: '2026-03-02T10:00:00.000Z' }
  const boosted = (id: number) => game(id, { boostDetails: { isBoosted: true, boostEndsAt: 'end of boost' } })

  test.each([
    [
      'the pick, for a week',
      [game(1)],
      false,
      { game: { id: 1 }, type: 'featured', endDate: '2026-03-09T10:00:00.000Z' },
    ],
    [
      'a boosted game before it',
      [game(1), boosted(2)],
      false,
      { game: { id: 2 }, type: 'boosted', endDate: 'end of boost' },
    ],
    ['the newest copy of the pick', [game(1, { payout: 5 })], false, { game: { payout: 5 }, type: 'featured' }],
    ['the pick, when it is boosted too', [boosted(2), boosted(1)], false, { game: { id: 1 }, type: 'boosted' }],
    [
      'the best-ranked new game, when recommended',
      [game(1, { inProgress: true }), game(2, { rank: 2 }), game(3, { rank: 1 })],
      true,
      { game: { id: 3 }, endDate: undefined },
    ],
  ])('the slot shows %s', (_, games, isRecommended, shown) => {
    expect(displayGameOf(pick, games, isRecommended)).toMatchObject(shown)
  })

  test.each([
    ['QUICK_GAMING_ZEBIK', ['Honey Words', 'Reef Solitaire']],
    ['QUICK_GAMING_RANDOM', ['Castle Sprout', 'Honey Words']],
  ])('in cohort %s the quick rewards are %j, and outlast a log-out', async (cohort, expected) => {
    const { dispatch, state } = await startTestApp({ user: 'ann', experiments: { GOAL_ORIENTED_OFFERS: cohort } })
    await dispatch(getOffers())
    await vi.waitFor(() => expect(state().featuredGame.quickGamingRewards).toHaveLength(2))
    await dispatch(logout({ isUserInitiated: true }))
    const { offers, featuredGame, localStorage } = state()
    expect(names(offers.games.filter(({ id }) => featuredGame.quickGamingRewards.includes(String(id))))).toEqual(
      expected,
    )
    expect(localStorage.showOfferWalls).toBe(false)
  })
})
