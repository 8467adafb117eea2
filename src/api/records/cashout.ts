import { wholePoints } from '../../utils/points'
import { textOf } from '../../utils/records'

/** This cash-out is held for review; the face check follows before anything is paid. */
export const CASHOUT_IN_REVIEW = 'CASHOUT_IN_REVIEW'
/** An earlier cash-out is still under review, so no new one can start. */
export const EXISTING_PENDING_REVIEW = 'EXISTING_PENDING_REVIEW'

export const DEFAULT_CASHOUT_LIMIT = 3000

/** Gift cards, or PayPal. */
export type CashoutMethod = 'TREMENDOUS' | 'TREMENDOUS_PAYPAL'

export type CashoutInformation = {
  points: number
  allTimePoints: number
  email: string
  phone: string
  /** The least balance that can be cashed out. */
  cashoutLimit: number
  hasExistingCashoutReview: boolean
}

export type CashoutRecord = {
  id: number
  /** Below 0. */
  amount: number
  /** Shown as it is. */
  createdAt: string
  /** A `CashoutMethod`, or an older one such as "VENMO". */
  method: string
  receiver: string
}

/** `amount` is above 0. */
export type CashoutReviewRecord = Pick<CashoutRecord, 'id' | 'amount' | 'createdAt'>

export type PastCashouts = { cashouts: CashoutRecord[]; cashoutReviews?: CashoutReviewRecord[] }

export type CashoutVerifyResult = {
  /** A face check must pass before anything is paid. */
  facetecEnabled: boolean
  /** Empty unless the money has been released. */
  link: string
  isCashoutInReview: boolean
}

export type FacetecKeys = { productionKeyText: string; deviceKeyIdentifier: string; publicKey: string }

export type FacetecCheckResult = {
  shouldRetryFacetec: boolean
  scanResultsBlob: string
  wasProcessed: boolean
  isInCashoutReview: boolean
  /** Empty unless the money has been released. */
  link: string
  /** The balance afterwards, if the server names it. */
  points?: number
}

export const readCashoutInformation = (information: CashoutInformation): CashoutInformation => ({
  points: wholePoints(information.points),
  allTimePoints: wholePoints(information.allTimePoints),
  email: information.email ?? '',
  phone: information.phone ?? '',
  cashoutLimit: wholePoints(information.cashoutLimit) || DEFAULT_CASHOUT_LIMIT,
  hasExistingCashoutReview: information.hasExistingCashoutReview === true,
})

const readEntry = ({ id, amount, createdAt }: CashoutReviewRecord) => ({
  id,
  amount: wholePoints(amount),
  createdAt: textOf(createdAt),
})

export const readPastCashouts = ({ cashouts, cashoutReviews }: PastCashouts): PastCashouts => ({
  cashouts: cashouts.map((one) => ({ ...readEntry(one), method: textOf(one.method), receiver: textOf(one.receiver) })),
  cashoutReviews: cashoutReviews?.map(readEntry),
})

/** A cash-out that is held opens no link, whatever the answer carries. */
export const releasedLink = (link: unknown, isInReview: boolean) => (isInReview ? '' : textOf(link))
