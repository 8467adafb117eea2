/*
 * Builds the premium offer for a signed-in user and serves the pictures that the offer links to.
 * The offer is layered with object spreads: the plain offer, then the form of the account's
 * cohort, then the account's own overrides. A later layer replaces whole fields, so an override of
 * a list must hold the full list. The picture addresses begin with the request's origin and lead
 * back to the open routes below.
 */
import { resolve } from 'node:path'
import type { BundleOption, PremiumOffer } from '../../src/api/records/premium'
import { dataOf } from '../accounts'
import { fileIn } from '../files'
import { Reply, type Routes } from '../routes'

/**
 * Two dollars of the monthly price are the membership and the rest is savings. For `plan(25, 12)`
 * the savings are $23 a month and (25 - 2) * 12 = $276 in total. `more` is spread last, so it can
 * replace any of these fields.
 */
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

/**
 * `picture` adds the file extension here, while `scene` leaves it out because `sceneOf` appends
 * it.
 */
function plainOffer(origin: string): PremiumOffer {
  const iconSet = (icon: string) => ({ icon, icon_2x: icon, icon_3x: icon })
  const picture = (name: string) => iconSet(`${origin}/site/premium/${name}.png`)
  const scene = (name: string) => iconSet(`${origin}/site/premium-scene/${name}`)
  return {
    name: 'premium',
    displayName: 'Zuvi Premium',
    bundleDescription: 'More points for what you do already',
    freeTrial: true,
    introPageIcon: picture('trophy'),
    introPageBGWhiteOverride: false,
    introPageTitle: 'Earn more with Zuvi Premium',
    introPageSubtitle: 'More points for what you do already.',
    introPageLineItems: ['Double points on every receipt', 'Cash out from 1,000 points', 'First pick of paid surveys'],
    pricePoint: '$5.99/mo',
    footer: 'Cancel at any time.',
    features: [
      { body: 'Double points', description: 'Every receipt counts twice.', image: scene('receipt') },
      { body: 'Cash out sooner', description: 'Your first dollar is yours at once.', image: scene('cash') },
      { body: 'The best surveys first', description: 'See them a day before all others.', image: scene('star') },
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

/** Overrides for this account's offer. */
export const premiumChangesOf = dataOf((): Partial<PremiumOffer> => ({}))

/**
 * The folder is resolved against the working directory, so the server has to be started from the
 * project's root.
 */
const object = (file: string) => fileIn(resolve('src/assets/Objects'), file)

/** An object on a disc. The object alone is too small to fill a page. */
function sceneOf(name: string) {
  const found = object(`${name}.png`)
  // Without a buffer there is no image to embed, so the reply of `fileIn` goes out as it is.
  if (!Buffer.isBuffer(found.body)) return found
  // The PNG is embedded as a data URL because an SVG shown as an image cannot load other files.
  // The square of 170 starts at 90, which puts its middle at 175, the centre of the disc.
  const drawing = `<svg xmlns="http://www.w3.org/2000/svg" width="350" height="350" viewBox="0 0 350 350">
  <linearGradient id="disc" x2="1" y2="0.6"><stop stop-color="#F9E7E4"/><stop offset="1" stop-color="#DAC4FF"/></linearGradient>
  <circle cx="175" cy="175" r="140" fill="url(#disc)"/>
  <image x="90" y="90" width="170" height="170" href="data:image/png;base64,${found.body.toString('base64')}"/>
</svg>`
  return new Reply(200, drawing, 'image/svg+xml')
}

/**
 * Spreading `undefined` adds nothing, so an account outside the experiment keeps the plain offer.
 * An explicit `undefined` does count: `wait_list` clears the 'credit' of the plain offer that way.
 */
export const onboardingRoutes: Routes = {
  open: {
    'GET /site/premium/:picture': ({ params }) => object(params.picture),
    'GET /site/premium-scene/:name': ({ params }) => sceneOf(params.name),
  },
  signedIn: {
    'GET /bundle/fakedoor': ({ account, origin }) => ({
      ...plainOffer(origin),
      ...FORMS[account.experiments.PREMIUM_FAKE_DOOR_2025_V2?.name],
      ...premiumChangesOf(account),
    }),
  },
}
