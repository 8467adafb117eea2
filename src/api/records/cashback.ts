import { wholePoints } from '../../utils/points'
import type { IconSet } from './pictures'

/** A purchase whose points wait for release. */
export type PendingCashback = {
  id: number
  merchantName: string
  /** Cents. */
  amount: number
  date: string
  points: number
}

/** A percentage when `rate_percent` is set, else `rate_fixed` dollars. */
export type MerchantRate = {
  id: string
  rate_percent: number | string | null
  rate_fixed: number | string | null
  display_params?: { category?: string }
}

export type MerchantOffer = {
  merchant_id: string
  merchant_name: string
  merchant_icon_url: IconSet
  merchant_url: string
  btn_fallback_exp: string
  btn_pub_ref?: string
  promoted: boolean
  promotedBannerTitle?: string
  promotedBannerSubtitle?: string
  offers: MerchantRate[]
  terms_and_conditions: { finalization_window_minutes: number; exclusion_details: string; additional_terms: string }
}

/** The `btn_` values belong to the link-tracking service and are only passed on to it. */
export type CashbackOffers = {
  merchantOffers: MerchantOffer[]
  btn_url: string
  btn_ref: string
  btn_pub_ref: string
  btn_pub_user: string
  disclaimer: string
}

export const readPendingCashback = (cashback: PendingCashback): PendingCashback => ({
  ...cashback,
  merchantName: cashback.merchantName ?? '',
  points: wholePoints(cashback.points),
})
