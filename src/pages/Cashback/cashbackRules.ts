import type { CashbackOffers, MerchantOffer, MerchantRate } from '../../api/records/cashback'
import { groupedPoints } from '../../utils/points'
import { withQuery } from '../../utils/webAddress'

const POINTS_PER_DOLLAR = 1000
const MINUTES_PER_DAY = 1440

export const roundToOneDecimal = (value: number) => Math.round(value * 10) / 10

// The server sends rates as numbers or as text. A percentage of zero, in either form, is not set.
const percentOf = (rate: MerchantRate) => Number(rate.rate_percent) || 0
const dollarsOf = (rate: MerchantRate) => Number(rate.rate_fixed) || 0
const isPercentage = (rate: MerchantRate) => percentOf(rate) !== 0

const percentText = (percent: number) => `${roundToOneDecimal(percent)}%`
const pointsText = (dollars: number) => `${groupedPoints(dollars * POINTS_PER_DOLLAR)} pts`

/** The best of a shop's rates, as in "Up to 5% back" or "2,000 pts". Empty for a shop without rates. */
export function rateText(rates: MerchantRate[]): string {
  if (rates.length === 0) return ''
  const best = rates.some(isPercentage)
    ? `${percentText(Math.max(...rates.map(percentOf)))} back`
    : pointsText(Math.max(...rates.map(dollarsOf)))
  return rates.length > 1 ? `Up to ${best}` : best
}

/** One line under "Rates". */
export function rateLine(rate: MerchantRate): string {
  const category = rate.display_params?.category
  const [figure, preposition] = isPercentage(rate)
    ? [`${percentText(percentOf(rate))} back`, 'on']
    : [`Up to ${pointsText(dollarsOf(rate))}`, 'for']
  return category ? `${figure} ${preposition} ${category}` : `${figure} when you shop through the link below`
}

export const daysToFinalize = (offer: MerchantOffer) =>
  offer.terms_and_conditions.finalization_window_minutes / MINUTES_PER_DAY

/** The shop's address behind the link-tracking service. */
export function trackedLink(reply: CashbackOffers, offer: MerchantOffer, publisher = offer.btn_pub_ref): string {
  return withQuery(reply.btn_url, {
    btn_ref: reply.btn_ref,
    btn_pub_ref: publisher || reply.btn_pub_ref,
    btn_fallback_exp: offer.btn_fallback_exp,
    btn_url: offer.merchant_url,
    btn_pub_user: reply.btn_pub_user,
  })
}
