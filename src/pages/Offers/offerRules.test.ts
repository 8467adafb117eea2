import * as v from 'valibot'
import { describe, expect, test, vi } from 'vitest'
import { NativeOffer, type BitlabsGameOffer } from '../../api/records/offers'
import { DAY, HOUR } from '../../utils/time'
import { categoryOf, stickyFirst } from './bitlabs/bitlabsRules'
import { goalPayout, goalStatus } from './details/goalRules'
import { supportDestination } from './details/supportRules'
import {
  filterByPrice,
  hasMoreToView,
  listFingerprint,
  orderOffers,
  quickRewardGames,
  selectOffers,
} from './offerListRules'
import { sortByEditDistance } from './offerSearch'
import {
  boostTimeLeft,
  rowBoostTimeLeft,
  cardTags,
  countdownText,
  offerPoints,
  oneDecimal,
  shortGoalName,
  offerFigure,
} from './offerTexts'

const offer = (id: number, fields: object = {}) =>
  v.parse(NativeOffer, { id, name: `Game ${id}`, payout: 100, ...fields })
const ids = (offers: { id: number }[]) => offers.map(({ id }) => id)
const tags = (...names: string[]) => names.map((name) => ({ name }))
const NOW = Date.parse('2026-03-10T12:00:00Z')
const fromNow = (ms: number) => new Date(NOW + ms).toISOString()

describe('a list', () => {
  test('has boosted offers first, then goes by rank, and shuffles within a rank', () => {
    const boosted = (boostMultiplier: number) => ({ boostDetails: { boostMultiplier } })
    const offers = [
      offer(1, { rank: 10, ...boosted(1) }),
      offer(2, { rank: 2 }),
      offer(3),
      offer(4, { rank: 0 }),
      offer(5, { rank: 5, ...boosted(1.5) }),
    ]
    const orders = new Set(Array.from({ length: 60 }, () => ids(orderOffers(offers)).join('')))
    expect([...orders].sort()).toEqual(['53421', '54321'])
  })

  test('changes with a payout, but not with the order or a text', () => {
    const fingerprint = listFingerprint([offer(1), offer(2)])
    expect(listFingerprint([offer(2, { displayDetails: { ctaText: 'Go' } }), offer(1)])).toBe(fingerprint)
    expect(listFingerprint([offer(1), offer(2, { payout: 101 })])).not.toBe(fingerprint)
  })

  const offers = [
    offer(1),
    offer(2, { inProgress: true }),
    offer(3, { otherTags: tags('free') }),
    offer(4, { category: tags('word') }),
  ]

  test.each([
    [{}, [1, 3]],
    [{ offerIdToExclude: 1 }, [3, 4]],
    [{ offerIdToExclude: 1, showAll: true }, [1, 3, 4]],
    [{ myGames: true }, [2]],
    [{ searchTerm: 'game' }, [1, 3, 4]],
    [{ showAll: true, categories: ['word', 'card'] }, [4]],
  ])('with a cap of 2 and %j shows %j', (selection, shown) => {
    expect(ids(selectOffers(offers, { cap: 2, ...selection }))).toEqual(shown)
  })

  test('keeps free and paid offers apart', () => {
    expect(ids(filterByPrice(offers, 'free'))).toEqual([3])
    expect(ids(filterByPrice(offers, 'paid'))).toEqual([1, 2, 4])
  })

  test.each([
    ['actions', 4, false],
    ['actions', 3, true],
    ['games', 4, true],
  ] as const)('of four %s, one in progress, with a cap of %i has "View All": %s', (type, cap, hasMore) => {
    expect(hasMoreToView(type, offers, cap)).toBe(hasMore)
  })

  test('of quick rewards drops a game once its second goal is reached', () => {
    const games = [
      offer(34),
      offer(5),
      offer(12, { goals: [{ completed: true }, { completed: false }] }),
      offer(7, { goals: [{}, { completed: true }] }),
    ]
    expect(ids(quickRewardGames(games, ['12', '34', '7']))).toEqual([34, 12])
  })

  test('of BitLabs games moves only the first pinned one up, and tags a game with its first known category', () => {
    const game = (id: number, fields = {}): BitlabsGameOffer => ({
      id,
      anchor: '',
      click_url: '',
      total_points: 0,
      ...fields,
    })
    expect(ids(stickyFirst([game(1), game(2), game(3, { is_sticky: true }), game(4, { is_sticky: true })]))).toEqual([
      3, 1, 2, 4,
    ])
    expect(categoryOf(game(1, { app_metadata: { categories: ['constructor', 'Word', 'Card'] } })).displayName).toBe(
      'Word',
    )
    expect(categoryOf(game(1)).displayName).toBe('Other')
  })
})

test('a search finds names, then categories, then similar names, ten at most', () => {
  const offers = [
    offer(1, { name: 'xxxxxx' }),
    offer(2, { name: 'xxxxx' }),
    offer(3, { name: 'cat' }),
    offer(4, { name: 'Aaaaaaaaaaaa', category: tags('casual') }),
    offer(5, { name: 'Zen Castle' }),
    offer(6, { name: 'big cash' }),
  ]
  expect(ids(sortByEditDistance('Cas', offers))).toEqual([6, 5, 4, 3, 2])

  const many = Array.from({ length: 12 }, (_, id) => offer(id))
  expect(sortByEditDistance('game', many)).toHaveLength(10)
  expect(sortByEditDistance('  ', many)).toEqual(many)
})

describe('a card', () => {
  test.each([
    [{ isBoosted: true, boostedTotalPayout: 250 }, 250],
    [{ isBoosted: false, boostedTotalPayout: 250 }, 100],
    [{ isBoosted: true }, 100],
  ])('with the boost %j promises %i', (boostDetails, points) => {
    expect(offerPoints(offer(1, { boostDetails }))).toBe(points)
  })

  test.each([
    [fromNow(49.5 * HOUR), '2 days, 1 hour'],
    [fromNow(DAY), '1 day, 0 hours'],
    [fromNow(DAY - 1), '23 hours'],
    [fromNow(-3 * HOUR), '0 hours'],
    [undefined, '0 hours'],
  ])('with a boost until %s has %s left', (end, text) => {
    expect(boostTimeLeft(end, NOW)).toBe(text)
  })

  test('shows no time on its row once the boost has ended', () => {
    const ends = [fromNow(HOUR), fromNow(-1), undefined]
    expect(ends.map((end) => rowBoostTimeLeft(end, NOW))).toEqual(['1 hour', undefined, '0 hours'])
  })

  test.each([
    [1, 0, 0, '1 days 0 hrs 0 min'],
    [0, 1, 3, '1 hrs 3 min 9 sec'],
    [0, 5, 3, '5 hrs 3 min 9 sec'],
    [0, 0, 3, '3 min 9 sec'],
    [0, 0, 0, '9 sec'],
  ])('counts down %i days, %i hours and %i minutes as "%s"', (days, hours, minutes, text) => {
    expect(countdownText({ days, hours, minutes, seconds: 9 })).toBe(text)
  })

  test('shortens figures and names, and hides the tag "free"', () => {
    expect([2, 1.25, 1.15].map(oneDecimal)).toEqual(['2.0', '1.3', '1.2'])
    expect([999, 1499, 1500].map(offerFigure)).toEqual(['999', '1K', '2K'])
    expect(['x'.repeat(20), 'x'.repeat(21)].map(shortGoalName)).toEqual(['x'.repeat(20), `${'x'.repeat(18)}...`])
    expect(cardTags(offer(1, { category: tags('word', 'card'), otherTags: tags('free', 'easy_cash') }))).toMatchObject(
      tags('word'),
    )
  })
})

describe('a goal', () => {
  test.each([
    [2.5, true, '4 days left'],
    [5.5, true, '1 day left'],
    [6.5, true, 'Less than 1 day left'],
    [7.5, true, 'Expired'],
    [undefined, true, '7 days left'],
    [6.5, false, 'Complete in 7 days'],
    [7.5, false, 'Expired'],
  ])('of 7 days, %s days after the start (in progress: %s), reads "%s"', (days, inProgress, status) => {
    const game = offer(1, {
      inProgress,
      goals: [{ conversionAt: days && fromNow(-days * DAY) }, { goalExpiresInDaysFromStart: 7 }],
    })
    expect(goalStatus(game.goals[1], game, NOW)).toBe(status)
  })

  test.each([
    [{}, { points: 1000 }, undefined],
    [{ payout: 0 }, undefined, undefined],
    [{ boostDetails: { isBoosted: true, boostedPayout: 2000 } }, { points: 2000, usual: 1000 }, undefined],
    [{ completed: true, actualPayout: 1500 }, { points: 1500, usual: 1000 }, 'Completed during Boost 🔥'],
    [{ completed: true, actualPayout: 900, boostDetails: { isBoosted: true } }, { points: 900 }, 'Completed'],
    [{ completed: true }, undefined, 'Completed'],
  ])('of 1,000 points with %j shows %j and %s', (fields, payout, status) => {
    const game = offer(1, { goals: [{ payout: 1000, ...fields }] })
    expect([goalPayout(game.goals[0]), goalStatus(game.goals[0], game)]).toEqual([payout, status])
  })
})

test.each([
  ['v2', { provider: 'besitos', multiGoal: true, displayDetails: { supportUrl: 'own?u=' } }, 'own?u=7'],
  ['v1', { provider: 'bitlabs' }, 'article'],
  ['v1', { multiGoal: true }, 'all'],
  ['v2', { multiGoal: true }, 'supportFlow'],
  ['v2', { name: 'Solitaire Gold' }, 'game?o=Solitaire%20Gold(42)&g='],
  ['v2', { name: 'A&B', type: 'action' }, 'offer?o=A%26B(42)'],
])('in support cohort %s, help with %j leads to %j', (cohortName, fields, destination) => {
  vi.stubEnv('EXPO_PUBLIC_MISSING_POINTS_ARTICLE_URL', 'article')
  const links = { all: 'all', native_game: 'game?o={offer}&g={offer_goals}', native_offer: 'offer?o={offer}' }
  expect(supportDestination(offer(42, fields), 7, { cohortName, links })).toEqual(destination)
})
