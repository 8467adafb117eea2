import { resolve } from 'node:path'
import type { BundleOption, PremiumOffer } from '../../src/api/records/premium'
import { dataOf } from '../accounts'
import { fileIn } from '../files'
import type { Routes } from '../routes'

function plan(monthly: number, months: number, more?: Partial<BundleOption>): BundleOption {
  return {
    price: `$${monthly}/mo`,
    period: `${months} months`,
    savings: `$${(monthly - 2) * months}`,
    lineItems: [
      { name: 'Paid into your savings', amount: `$${monthly - 2}/mo` },
      { name: 'Membership', amount: '$2/mo' },
    ],
    apr: '0%',
    defaultSelected: false,
    ...more,
  }
}

function plainOffer(origin: string): PremiumOffer {
  const picture = (name: string) => {
    const icon = `${origin}/site/premium/${name}.png`
    return { icon, icon_2x: icon, icon_3x: icon }
  }
  return {
    name: 'premium',
    displayName: 'Zuvi Premium',
    bundleDescription: 'More points for what you do already',
    freeTrial: true,
    introPageIcon: picture('crown'),
    introPageBGWhiteOverride: false,
    introPageTitle: 'Earn more with Zuvi Premium',
    introPageSubtitle: 'More points for what you do already.',
    introPageLineItems: ['Double points on every receipt', 'Cash out from 1,000 points', 'First pick of paid surveys'],
    pricePoint: '$5.99/mo',
    footer: 'Cancel at any time.',
    features: [
      { body: 'Double points', description: 'Every receipt counts twice.', image: picture('receipt') },
      { body: 'Cash out sooner', description: 'Your first dollar is yours at once.', image: picture('cash') },
      { body: 'The best surveys first', description: 'See them a day before all others.', image: picture('star') },
    ],
    bundlePageIcon: picture('pig'),
    bundlePageTitle: 'Choose your plan',
    bundlePageSubtitle: 'Most of what you pay goes into your own savings.',
    bundleOptions: [],
    socialSecurityPage: false,
    paymentType: 'credit',
  }
}

/** The offer's other forms, by the cohort of `PREMIUM_FAKE_DOOR_2025_V2`. Any other cohort gets the plain one. */
const FORMS: Record<string, Partial<PremiumOffer>> = {
  plans: {
    freeTrial: false,
    introPageBGWhiteOverride: true,
    pricePoint: '$10/mo',
    bundleOptions: [plan(10, 12), plan(25, 12, { badge: 'Most popular', defaultSelected: true }), plan(40, 24)],
    socialSecurityPage: true,
    paymentType: 'debit',
  },
  wait_list: { waitListOnly: true, paymentType: undefined },
}

/** Fields that are laid over this account's offer. */
export const premiumChangesOf = dataOf((): Partial<PremiumOffer> => ({}))

export const onboardingRoutes: Routes = {
  open: {
    'GET /site/premium/:picture': ({ params }) => fileIn(resolve('src/assets/Objects'), params.picture),
  },
  signedIn: {
    'GET /bundle/fakedoor': ({ account, origin }) => ({
      ...plainOffer(origin),
      ...FORMS[account.experiments.PREMIUM_FAKE_DOOR_2025_V2?.name],
      ...premiumChangesOf(account),
    }),
  },
}
