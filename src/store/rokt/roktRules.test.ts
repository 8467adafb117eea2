import { expect, test } from 'vitest'
import { dealOffer, roktSharingLevel, type DealWindow } from './roktRules'

test.each([
  [{}, 5, 'FULL'],
  [{ personalized_ads: true }, 5, 'FULL'],
  [{ personalized_ads: false }, 3, 'HASHED_ID_ONLY'],
  [{ customPolicies: [] }, 5, 'NONE'],
  [{ customPolicies: [] }, null, 'NONE'],
])('with the consents %j, user %s shares %s', (consents, id, level) => {
  expect(roktSharingLevel(consents, id)).toBe(level)
})

// June 5, 2025 is a Thursday, as was the day of the sign-up.
const WEEKLY = {
  isEligible: true,
  shift: 0,
  days: 3,
  signedUpAt: '2025-01-02T12:00',
  savedStart: undefined,
  wasOpened: false,
}
const OPENED = { savedStart: '2025-06-05', wasOpened: true }

test.each<[string, Partial<DealWindow>, string, ReturnType<typeof dealOffer>]>([
  ['opens on the weekday of the sign-up', {}, '06-05T00:10', { startDate: '2025-06-05', hoursRemaining: 72 }],
  ['counts from its first day', {}, '06-07T04:00', { startDate: '2025-06-05', hoursRemaining: 20 }],
  [
    'ends with the Sunday on which the clocks go back',
    { shift: 1 },
    '11-02T23:30',
    { startDate: '2025-10-31', hoursRemaining: 1 },
  ],
  ['is over after its last day', {}, '06-08T00:00', {}],
  ['can wrap into the next week', { shift: 5, days: 2 }, '06-11T23:30', { startDate: '2025-06-10', hoursRemaining: 1 }],
  ['is not for everybody', { isEligible: false }, '06-05T12:00', {}],
  ['is gone once it was opened', OPENED, '06-07T23:59', {}],
  ['returns a week later', OPENED, '06-12T01:00', { startDate: '2025-06-12', hoursRemaining: 71 }],
  ['does not return when the clock is set back', OPENED, '05-30T12:00', { hoursRemaining: 0 }],
  ['waits for a start that is seven days ahead', OPENED, '05-29T12:00', { hoursRemaining: 0 }],
  ['ignores a start further ahead', OPENED, '05-22T12:00', { startDate: '2025-05-22', hoursRemaining: 60 }],
])('a deal %s', (_, window, now, offer) => {
  expect(dealOffer({ ...WEEKLY, ...window }, Date.parse(`2025-${now}`))).toEqual(offer)
})
