import { expect, test } from 'vitest'
import type { NativeOffer } from '../../../api/records/offers'
import type { TaskRecord } from '../../../api/records/task'
import { claimedFor, describeClaimedOffer } from './claimedOfferRules'

const goals = [
  { goalNumber: 1, displayName: 'Level 5', payout: 100 },
  { goalNumber: 2, displayName: 'Level 10', payout: 250 },
  { goalNumber: 3, displayName: 'Level 20', payout: 1500, boostDetails: { boostMultiplier: 2 } },
]
const reached = goals.map((goal) => ({ ...goal, completed: goal.goalNumber < 3 }))
const offers = {
  games: [
    { id: 1, multiGoal: true, goals },
    { id: 2, multiGoal: true, goals: reached },
  ] as NativeOffer[],
  actions: [{ id: 1 }] as NativeOffer[],
}

const native = ({ id = 1, type = 'game', multiGoal = true, goalNumber = 2, displayName = 'Level 10' } = {}) =>
  ({
    type: 'offer_wall_native',
    userNativeOfferEarning: {
      NativeOfferId: id,
      NativeOffer: { type, name: 'Gem Lagoon', multiGoal },
      NativeOfferGoal: { goalNumber, displayName },
    },
  }) as TaskRecord
const wall = { type: 'offer_wall_besitos', description: 'Moon Garden' } as TaskRecord
const action = native({ type: 'action', multiGoal: false })
const withoutEarning = { type: 'offer_wall_native', description: 'Trail Club' } as TaskRecord

test.each([
  [wall, ' for completing a goal in Moon Garden.'],
  [native(), ' for "Level 10." in Gem Lagoon.'],
  [native({ displayName: '' }), ' for "completing a goal." in Gem Lagoon.'],
  [action, ' for completing the Gem Lagoon offer.'],
  [withoutEarning, ' for completing the Trail Club offer.'],
])('the claim is named: %#', (task, words) => {
  expect(claimedFor(task)).toBe(words)
})

const [game] = offers.games

test.each([
  [
    'a goal with a boosted one after it',
    native(),
    { list: 'games', offer: game, nextGoal: { name: 'Level 20', points: 3000 } },
  ],
  [
    'a goal claimed after the next one was reached',
    native({ id: 2, goalNumber: 1 }),
    { list: 'games', offer: offers.games[1], nextGoal: { name: 'Level 20', points: 3000 } },
  ],
  ['the last goal', native({ goalNumber: 3 }), { list: 'games', offer: game }],
  ['a goal without a number', native({ goalNumber: 0 }), { list: 'games', offer: game }],
  ['a game that we do not hold', native({ id: 7 }), { list: 'games', heading: 'Keep Playing to Earn More' }],
  ["a partner's wall", wall, { list: 'games', heading: 'Keep Playing to Earn More' }],
  ['an action', action, { list: 'actions', offer: offers.actions[0], heading: 'Keep Going to Earn More' }],
])('what follows %s', (_, task, shown) => {
  expect(describeClaimedOffer(task, offers)).toEqual(shown)
})

test.each([
  [{ isBoosted: true, boostedPayout: 400 }, 400],
  [{ isBoosted: false, boostedPayout: 400 }, 250],
  [{ isBoosted: true }, 250],
])('a next goal of 250 points with the boost %o shows %i', (boostDetails, points) => {
  const games = [{ ...game, goals: [{ ...game.goals[1], boostDetails }] }]
  expect(describeClaimedOffer(native({ goalNumber: 1 }), { games, actions: [] }).nextGoal?.points).toBe(points)
})
