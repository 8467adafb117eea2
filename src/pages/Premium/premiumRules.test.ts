import { expect, test } from 'vitest'
import type { BundleOption } from '../../api/records/premium'
import { pageAfterFeatures, pageAfterIdentity, pageAfterPlans, waitListWording } from './premiumRules'

const PLAN: BundleOption = { price: '$10', period: '', savings: '', lineItems: [], apr: '', defaultSelected: false }

test.each([
  { socialSecurityPage: true, waitListOnly: true, plain: 'PremiumSocialSecurity', plans: 'PremiumSocialSecurity' },
  { socialSecurityPage: false, waitListOnly: true, plain: 'PremiumFinish', plans: 'PremiumFinish' },
  { socialSecurityPage: false, waitListOnly: false, plain: undefined, plans: 'PremiumPayment' },
])('plans come first, then identity ($socialSecurityPage), then the wait list ($waitListOnly)', (offer) => {
  expect(pageAfterFeatures({ ...offer, bundleOptions: [] })).toBe(offer.plain)
  expect(pageAfterFeatures({ ...offer, bundleOptions: [PLAN] })).toBe('PremiumBundleSelection')
  expect(pageAfterPlans(offer)).toBe(offer.plans)
})

test('a wait list asks for no card after the identity page', () => {
  expect(pageAfterIdentity({ socialSecurityPage: true, waitListOnly: true })).toBe('PremiumFinish')
})

test('an offer without a name is called Zuvi Premium', () => {
  expect(waitListWording({ displayName: '', waitListOnly: true }).message).toContain('accepted to Zuvi Premium and')
})
