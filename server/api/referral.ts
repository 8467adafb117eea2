/*
 * Links a new user to the one who invited them and pays both once the new user qualifies. Adding a
 * referral puts an entry on both accounts, and both entries carry the new user's id, so they wait
 * for the same condition. Each account settles its own list: `settleReferrals` takes the earned
 * entries off and awards them. `GET /user` in the session routes calls it.
 */
import { DEFAULT_REFERRAL_BONUS } from '../../src/api/records/defaults'
import type { PendingReferral } from '../../src/api/records/referral'
import { getCode } from '../../src/api/referralLink'
import { dataOf, daysAgo, type Account, type Accounts } from '../accounts'
import { displayDate } from '../displayDate'
import { refuse, type Routes } from '../routes'
import { cardsOf } from './linking'
import { award } from './tasks'

/** What the invited friend must earn, besides linking a card, before both get their bonus. */
const QUALIFYING_POINTS = 1000

/**
 * `addPending` sets `invitedUserId`, which settling looks up. The example entry has none.
 */
type Pending = PendingReferral & { invitedUserId?: number }

type Referrals = { bonus: typeof DEFAULT_REFERRAL_BONUS; pending: Pending[]; referredBy?: number }

export const referralOf = dataOf(({ example }): Referrals => {
  const friend = { id: 1, referralName: 'Maya Chen', date: displayDate(daysAgo(4)), amount: 250 }
  // A copy, so that changing one account's bonus leaves the shared default alone.
  return {
    bonus: { ...DEFAULT_REFERRAL_BONUS },
    pending: example === 'ann' ? [{ ...friend, targetIsCurrentUser: false }] : [],
  }
})

/**
 * Missing or empty parts are dropped, so a first name alone gets no trailing space.
 */
const nameOf = ({ firstName, lastName }: Record<string, unknown>) => [firstName, lastName].filter(Boolean).join(' ')

/**
 * An account that holds its own id as the invited one is the new user and gets
 * `giveReferralBonus`; the inviter gets `receiveReferralBonus`. The amount is fixed here, so a
 * later change of the bonus does not touch entries already pending.
 */
function addPending(account: Account, referralName: string, invitedUserId: number) {
  const targetIsCurrentUser = invitedUserId === account.user.id
  const { pending, bonus } = referralOf(account)
  const amount = targetIsCurrentUser ? bonus.giveReferralBonus : bonus.receiveReferralBonus
  const date = displayDate(daysAgo(0))
  pending.push({ id: invitedUserId, invitedUserId, referralName, date, amount, targetIsCurrentUser })
}

/**
 * An unknown friend does not qualify. The limit is inclusive: 1000 points are enough, 999 are not.
 */
const qualifies = (friend?: Account) =>
  !!friend && cardsOf(friend).hasEverLinked && friend.user.allTimePoints >= QUALIFYING_POINTS

/** Pays each referral whose friend qualifies. A real server would do so in a scheduled job. */
export function settleReferrals(account: Account, accounts: Accounts) {
  const held = referralOf(account)
  const earned = held.pending.filter(({ invitedUserId }) => qualifies(accounts.byId(invitedUserId)))
  // The earned entries leave the list before they are paid, so the next call cannot pay them
  // again.
  held.pending = held.pending.filter((referral) => !earned.includes(referral))
  for (const { amount, referralName } of earned) award(account, { type: 'referral', amount, description: referralName })
}

export const referralRoutes: Routes = {
  signedIn: {
    'GET /referral/bonus': ({ account }) => referralOf(account).bonus,
    'GET /referral/pending': ({ account }) => ({ pendingReferrals: referralOf(account).pending }),
    'GET /referral/info': ({ account, accounts, query: { code } }) => {
      const owner = accounts.all.find(({ user }) => getCode(user.referralURL) === code?.trim().toUpperCase())
      // A user's own code gets the same answer as an unknown one.
      if (!owner || owner === account) throw refuse(404, { message: 'There is no such referral code' })
      const { user } = owner
      return { referringUserId: user.id, referringUserName: nameOf(user), referringLink: user.referralURL }
    },
    'POST /referral/add': ({ account, accounts, body }) => {
      const referrer = accounts.byId(body.referringUserID)
      if (!referrer || referrer === account) throw refuse(400, { message: 'There is no such referrer' })
      // A user can be referred once; `referredBy` is set below and marks that for good.
      if (referralOf(account).referredBy) throw refuse(409, { message: 'This user has been referred already' })

      referralOf(account).referredBy = referrer.user.id
      addPending(account, nameOf(referrer.user), account.user.id)
      // The inviter sees the name sent in this request, not the one in the new user's record.
      addPending(referrer, nameOf(body), account.user.id)
    },
  },
}
