import * as v from 'valibot'
import { exactly, flag, maybe, points, pointsOr, record, required, text, type Infer } from '../fields'
import { DEFAULT_CASHOUT_LIMIT } from './defaults'

/** This cash-out is held for review; the face check follows before anything is paid. */
export const CASHOUT_IN_REVIEW = 'CASHOUT_IN_REVIEW'
/** An earlier cash-out is still under review, so no new one can start. */
export const EXISTING_PENDING_REVIEW = 'EXISTING_PENDING_REVIEW'

/** Gift cards, or PayPal. */
export type CashoutMethod = 'TREMENDOUS' | 'TREMENDOUS_PAYPAL'

export const CashoutInformation = exactly({
  points: required.points,
  allTimePoints: points,
  email: text,
  phone: text,
  /** The minimum balance for a cash-out. */
  cashoutLimit: pointsOr(DEFAULT_CASHOUT_LIMIT),
  hasExistingCashoutReview: flag,
})
export type CashoutInformation = Infer<typeof CashoutInformation>

const entryFields = {
  id: required.id,
  /** Below 0 for a cash-out, above 0 for a review. */
  amount: points,
  /** Shown as it is. */
  createdAt: text,
}

const CashoutRecord = record({
  ...entryFields,
  /** A `CashoutMethod`, or an older one such as "VENMO". */
  method: text,
  receiver: text,
})
export type CashoutRecord = Infer<typeof CashoutRecord>

const CashoutReviewRecord = record(entryFields)
export type CashoutReviewRecord = Infer<typeof CashoutReviewRecord>

/**
 * No entry may drop out: these lists tell whether a payout without an answer was made. The server may omit an empty
 * list.
 */
export const PastCashouts = v.pipe(
  record({ cashouts: v.nullish(v.array(CashoutRecord)), cashoutReviews: v.nullish(v.array(CashoutReviewRecord)) }),
  v.transform(({ cashouts, cashoutReviews }) => ({
    cashouts: cashouts ?? [],
    cashoutReviews: cashoutReviews ?? undefined,
  })),
)
export type PastCashouts = Infer<typeof PastCashouts>

export const CashoutLinkAnswer = record({ link: required.text })

/** Any truthy value counts: a cash-out that is held must never look released. */
const truthy = v.fallback(v.pipe(v.unknown(), v.transform(Boolean)), false)

export const CashoutVerifyResult = v.pipe(
  record({
    /** A face check must pass before anything is paid. */
    facetecEnabled: required.flag,
    /** Empty unless the money has been released. */
    link: text,
    isCashoutInReview: truthy,
  }),
  v.transform((result) => (result.isCashoutInReview ? { ...result, link: '' } : result)),
)
export type CashoutVerifyResult = Infer<typeof CashoutVerifyResult>

export const FacetecKeys = exactly({
  productionKeyText: required.text,
  deviceKeyIdentifier: required.text,
  publicKey: required.text,
})
export type FacetecKeys = Infer<typeof FacetecKeys>

export const FacetecSessionAnswer = record({ sessionToken: required.text })

export const FacetecCheckResult = v.pipe(
  record({
    shouldRetryFacetec: truthy,
    scanResultsBlob: text,
    wasProcessed: truthy,
    isInCashoutReview: v.nullish(required.flag),
    /** Empty unless the money has been released. */
    link: text,
    /** The balance afterwards, if the server names it. */
    points: maybe(required.points),
  }),
  // A retry brings only its blob. A final answer must say whether the cash-out is held.
  v.check(({ shouldRetryFacetec, isInCashoutReview }) => shouldRetryFacetec || typeof isInCashoutReview === 'boolean'),
  v.transform(({ isInCashoutReview, link, ...result }) => ({
    ...result,
    isInCashoutReview: isInCashoutReview ?? false,
    link: isInCashoutReview ? '' : link,
  })),
)
export type FacetecCheckResult = Infer<typeof FacetecCheckResult>
