import { wholePoints } from '../../utils/points'
import { textOf } from '../../utils/records'

/** Who invited the user. The id is passed on as the link or the server gave it. */
export type Referrer = {
  referringUserId: string | number | null
  referringUserName: string | null
  referringLink: string | null
}

export type ReferralBonus = {
  /** What the invited friend gets. */
  giveReferralBonus: number
  /** What the one who invites gets. */
  receiveReferralBonus: number
  /** What the friend must earn before both are paid. */
  referralThreshold: number
}

export const DEFAULT_REFERRAL_BONUS: ReferralBonus = {
  giveReferralBonus: 250,
  receiveReferralBonus: 250,
  referralThreshold: 1000,
}

export type PendingReferral = {
  id: number
  referralName: string
  /** Shown as it is. */
  date: string
  amount: number
  /** The bonus waits for this user's own earnings, not for the friend's. */
  targetIsCurrentUser: boolean
}

export function readReferralBonus(bonus: Partial<ReferralBonus>): ReferralBonus {
  const figure = (name: keyof ReferralBonus) => wholePoints(bonus[name]) || DEFAULT_REFERRAL_BONUS[name]
  return {
    giveReferralBonus: figure('giveReferralBonus'),
    receiveReferralBonus: figure('receiveReferralBonus'),
    referralThreshold: figure('referralThreshold'),
  }
}

export const readPendingReferral = (referral: PendingReferral): PendingReferral => ({
  ...referral,
  referralName: textOf(referral.referralName),
  date: textOf(referral.date),
  amount: wholePoints(referral.amount),
})
