/*
 * Turns a compact table of shops into the full merchant offers that the app receives.
 * `exampleShops` derives the id, the addresses and the payout window of each shop, and `toRate`
 * converts its rates.
 */
import type { MerchantOffer, MerchantRate } from '../../src/api/records/cashback'

/**
 * The window is sent in minutes: 90 days become 129,600, and the default of 30 days becomes
 * 43,200.
 */
const MINUTES_PER_DAY = 1440

type Rate = { percent?: number | string; dollars?: number | string; category?: string }

/**
 * Any field of the finished offer can be set here too, and it then replaces the derived one.
 */
type Shop = Partial<MerchantOffer> & {
  name: string
  picture: string
  rates: Rate[]
  days?: number
  exclusions?: string
  terms?: string
}

const SHOPS: Shop[] = [
  {
    name: 'Trail Supply',
    picture: 'map',
    rates: [{ percent: 8, category: 'Tents and Packs' }, { percent: '2.25', category: 'Clothing' }, { dollars: 3 }],
    days: 90,
    exclusions: 'Gift cards, rentals, repairs and orders picked up in a store.',
    terms: 'Coupons that are not listed in Zuvi can cancel the boost.',
    promoted: true,
    btn_pub_ref: 'daily-boost',
  },
  {
    name: 'Lantern Books',
    picture: 'letters',
    rates: [{ percent: '0.00', dollars: '2.00' }],
    promoted: true,
    promotedBannerTitle: 'Reading Week',
    promotedBannerSubtitle: '2,000 pts per order',
  },
  { name: 'Brightside Audio and Video', picture: 'laptop', rates: [{ percent: 5, category: 'Electronics' }], days: 45 },
  { name: 'Stride Shoes', picture: 'shoe', rates: [{ percent: 4 }], btn_fallback_exp: 'interstitial' },
  {
    name: 'Front Row Events',
    picture: 'party',
    rates: [
      { dollars: 1, category: 'Movies' },
      { dollars: 2.5, category: 'Concerts' },
    ],
  },
]

/**
 * `map` passes the index, so ids count from 1 within one shop and repeat across shops. Only a
 * missing rate becomes null; a rate of '0.00' is kept.
 */
const toRate = ({ percent, dollars, category }: Rate, index: number): MerchantRate => ({
  id: index + 1,
  rate_percent: percent ?? null,
  rate_fixed: dollars ?? null,
  display_params: { category },
})

/** The online shops that pay points back. */
export const exampleShops = (origin: string): MerchantOffer[] =>
  SHOPS.map(({ name, picture, rates, days = 30, exclusions = '', terms = '', ...rest }) => {
    // 'Front Row Events' becomes 'front-row-events', so two shops need different names to get
    // different ids.
    const id = name.toLowerCase().replaceAll(' ', '-')
    const icon = `${origin}/site/assets/Objects/${picture}.png`
    // The defaults must stand before `...rest`: Stride Shoes replaces 'web' with 'interstitial'
    // that way.
    return {
      merchant_id: id,
      merchant_name: name,
      merchant_icon_url: { icon, icon_2x: icon, icon_3x: icon },
      merchant_url: `https://${id}.example/?from=zuvi&page=home`,
      btn_fallback_exp: 'web',
      promoted: false,
      offers: rates.map(toRate),
      terms_and_conditions: {
        finalization_window_minutes: days * MINUTES_PER_DAY,
        exclusion_details: exclusions,
        additional_terms: terms,
      },
      ...rest,
    }
  })
