import { expect, test, vi } from 'vitest'
import { dealWindowNow, roktSharingLevel, type DealFacts } from './roktRules'
import { roktReducer, saveDealStartDate, setHasClickedOnDeal } from './roktSection'

test.each([
  [{ customPolicies: [] }, 1005, 'NONE'],
  [{ personalized_ads: false }, 1003, 'HASHED_ID_ONLY'],
  [{ personalized_ads: false }, null, 'NONE'],
  [{ personalized_ads: true }, 1005, 'FULL'],
  [{}, 1005, 'FULL'],
])('with the consents %j, user %s shares %s', (consents, id, level) => {
  expect(roktSharingLevel(consents, id)).toBe(level)
})

// 7 May 2026 is a Thursday, as was the sign-up.
const weekly = { daysAfterSignUp: 0, days: 3, isEligible: true, signedUpAt: '2026-01-01T12:00', wasOpened: false }
const opened = { savedStart: '2026-05-07', wasOpened: true }

test.each<[string, string, Partial<DealFacts>, object]>([
  ['opens on the weekday of the sign-up', '05-07T00:10', {}, { startDate: '2026-05-07', hoursRemaining: 72 }],
  ['counts from its first day', '05-09T04:00', {}, { startDate: '2026-05-07', hoursRemaining: 20 }],
  ['is over on the fourth day', '05-10T00:00', {}, {}],
  ['is gone once opened', '05-09T23:00', opened, {}],
  ['returns the week after', '05-14T01:00', opened, { startDate: '2026-05-14', hoursRemaining: 71 }],
  ['does not return when the clock is set back', '04-30T09:00', opened, { hoursRemaining: 0 }],
  ['wraps into the next week', '05-13T12:00', { daysAfterSignUp: 5, days: 2 }, { startDate: '2026-05-12', hoursRemaining: 12 }],
  ['is not for everybody', '05-07T09:00', { isEligible: false }, {}],
])('a deal %s', (_, now, facts, window) => {
  vi.setSystemTime(new Date(`2026-${now}`))
  expect(dealWindowNow({ ...weekly, ...facts })).toEqual(window)
})

test('only a new window makes an opened deal new again', () => {
  const start = saveDealStartDate('2026-05-07')
  const state = [start, setHasClickedOnDeal({ hasClickedOnDeal: true }), start].reduce(roktReducer, roktReducer(undefined, { type: '' }))
  expect(state.hasClickedOnDeal).toBe(true)
  expect(roktReducer(state, saveDealStartDate('2026-05-14')).hasClickedOnDeal).toBe(false)
})
