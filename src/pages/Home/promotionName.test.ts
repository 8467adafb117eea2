import { expect, test } from 'vitest'
import { promotionName } from './promotionName'

test.each([
  [{ campaign: 'invite_a-friend', destinationScreen: 'Referrals' }, 'Promotion: invite a friend'],
  [{ navigatorName: 'BrowserExtension', destinationScreen: 'MoreEarnings' }, 'Promotion: More Earnings'],
  [{ campaign: '', navigatorName: 'BrowserExtension' }, 'Promotion: Browser Extension'],
  [{ campaign: ' ' }, 'Promotion 2'],
])('%j is named "%s"', (feature, name) => {
  expect(promotionName(feature, 2)).toBe(name)
})
