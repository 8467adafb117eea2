import { exactly, flag, listIfSent, orNull, points, pointsOr, record, required, text, type Infer } from '../fields'
import { DEFAULT_REFERRAL_BONUS } from './defaults'

/** Who invited the user: nobody without an id, which is passed on as the link or the server gave it. */
export const Referrer = exactly({
  referringUserId: orNull(required.id),
  referringUserName: orNull(required.text),
  referringLink: orNull(required.text),
})
export type Referrer = Infer<typeof Referrer>

export const ReferralBonus = exactly({
  /** What the invited friend gets. */
  giveReferralBonus: pointsOr(DEFAULT_REFERRAL_BONUS.giveReferralBonus),
  /** What the one who invites gets. */
  receiveReferralBonus: pointsOr(DEFAULT_REFERRAL_BONUS.receiveReferralBonus),
  /** What the friend must earn before both are paid. */
  referralThreshold: pointsOr(DEFAULT_REFERRAL_BONUS.referralThreshold),
})
export type ReferralBonus = Infer<typeof ReferralBonus>

export const PendingReferral = record({
  id: required.id,
  referralName: text,
  /** Shown as it is. */
  date: text,
  amount: points,
  /** The bonus waits for this user's own earnings, not for the friend's. */
  targetIsCurrentUser: flag,
})
export type PendingReferral = Infer<typeof PendingReferral>

export const PendingReferralsAnswer = record({ pendingReferrals: listIfSent(PendingReferral) })
