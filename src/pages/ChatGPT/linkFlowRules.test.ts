import { expect, test } from 'vitest'
import { maySignIn, offerOf } from './linkFlowRules'

test.each([
  [2500, 2500, true, { incentive: 2500, bonusLabel: '[2,500 pts]', weekly: 2500 }],
  [2500, 0, false, { incentive: 0, weekly: 10 }],
  [0, 5, true, { incentive: 0, weekly: 5 }],
  [undefined, undefined, true, { incentive: 0, weekly: undefined }],
])('a bonus of %s and %s a week, eligible: %s', (bonus, weekly, isEligible, offer) => {
  expect(offerOf(bonus, weekly, isEligible)).toEqual(offer)
})

test.each([
  [[false, false], true],
  [[false, false, false], false],
  [[false, true, false], true],
])('with accounts that need a re-link %j, a sign-in is offered: %s', (flags, isOffered) => {
  expect(maySignIn(flags.map((requiresRelink) => ({ requiresRelink })))).toBe(isOffered)
})
