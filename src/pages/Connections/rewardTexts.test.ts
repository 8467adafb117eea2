import { expect, test } from 'vitest'
import { classicEmailLine, emailSectionTexts } from './rewardTexts'

test.each([
  ['control', 0, 'Earn [10 pts/week] for each email inbox by syncing your e-receipts (up to 3 accounts).'],
  ['ALL_RECEIPTS_WITH_WEEKLY', 2, 'Up to [3 pts/receipt] + [10 pts/week] (up to 3 accounts).'],
  ['ALL_RECEIPTS_V3', 3, 'Up to [3 pts/receipt].You have linked the maximum number of accounts. 🎉'],
  ['ALL_RECEIPTS_V3', 4, 'Up to [3 pts/receipt].'],
])('the classic line in %s with %i inboxes', (cohort, inboxCount, line) => {
  expect(classicEmailLine(cohort, 10, inboxCount)).toBe(line)
})

test.each([
  ['ALL_RECEIPTS_WITH_WEEKLY', 300, 'Earn 300 PTS + up to 10 PTS/week + 3 PTS/receipt'],
  ['ALL_RECEIPTS_V3', 0, 'Earn 3 PTS/receipt'],
  ['unknown', 0, 'Earn up to 10 PTS/week'],
])('the offer for a first inbox in %s with a bonus of %i', (cohort, bonus, offer) => {
  expect(emailSectionTexts({ cohort, weekly: 10, bonus, inboxCount: 0 }).offer).toBe(offer)
})
