import * as v from 'valibot'
import {
  flag,
  listOf,
  listOrEmpty,
  maybe,
  number,
  orNull,
  points,
  record,
  recordOrDefaults,
  required,
  text,
  type Infer,
} from '../fields'
import { iconSet } from './pictures'

/** A purchase whose points wait for release. */
const PendingCashback = record({
  id: required.id,
  merchantName: text,
  /** Cents. */
  amount: number,
  date: text,
  points,
})
export type PendingCashback = Infer<typeof PendingCashback>

export const PendingCashbacksAnswer = record({ pendingCashbacks: listOf(PendingCashback) })

const rate = orNull(v.union([v.number(), v.string()]))

/** A percentage when `rate_percent` is set, else `rate_fixed` dollars. */
const MerchantRate = record({
  id: v.fallback(required.id, ''),
  rate_percent: rate,
  rate_fixed: rate,
  display_params: maybe(record({ category: maybe(required.text) })),
})
export type MerchantRate = Infer<typeof MerchantRate>

/** The `btn_` values belong to the link-tracking service and are only passed on to it. */
const trackingValue = v.pipe(required.id, v.transform(String))

const MerchantOffer = record({
  merchant_id: trackingValue,
  merchant_name: required.text,
  merchant_icon_url: iconSet,
  merchant_url: text,
  btn_fallback_exp: text,
  btn_pub_ref: maybe(trackingValue),
  promoted: flag,
  promotedBannerTitle: maybe(required.text),
  promotedBannerSubtitle: maybe(required.text),
  offers: listOrEmpty(MerchantRate),
  terms_and_conditions: recordOrDefaults({
    finalization_window_minutes: number,
    exclusion_details: text,
    additional_terms: text,
  }),
})
export type MerchantOffer = Infer<typeof MerchantOffer>

export const CashbackOffers = record({
  merchantOffers: listOf(MerchantOffer),
  btn_url: text,
  btn_ref: v.fallback(trackingValue, ''),
  btn_pub_ref: v.fallback(trackingValue, ''),
  btn_pub_user: v.fallback(trackingValue, ''),
  disclaimer: text,
})
export type CashbackOffers = Infer<typeof CashbackOffers>
