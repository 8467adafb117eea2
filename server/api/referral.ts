import { DEFAULT_REFERRAL_BONUS } from '../../src/api/records/defaults'
import type { PendingReferral } from '../../src/api/records/referral'
import { referralCodeOf } from '../../src/api/referralLink'
import { dataOf, daysAgo, type Account } from '../accounts'
import { displayDate } from '../displayDate'
import { refuse, type Routes } from '../routes'

type Referrals = { bonus: typeof DEFAULT_REFERRAL_BONUS; pending: PendingReferral[]; referredBy?: number }

export const referralOf = dataOf(({ example }): Referrals => {
  const friend = { id: 1, referralName: 'Maya Chen', date: displayDate(daysAgo(4)), amount: 250 }
  return {
    bonus: { ...DEFAULT_REFERRAL_BONUS },
    pending: example === 'ann' ? [{ ...friend, targetIsCurrentUser: false }] : [],
  }
})

const nameOf = ({ firstName, lastName }: Record<string, unknown>) => [firstName, lastName].filter(Boolean).join(' ')

function addPending(account: Account, referralName: string, targetIsCurrentUser: boolean) {
  const { pending, bonus } = referralOf(account)
  const amount = targetIsCurrentUser ? bonus.giveReferralBonus : bonus.receiveReferralBonus
  pending.push({ id: pending.length + 1, referralName, date: displayDate(daysAgo(0)), amount, targetIsCurrentUser })
}

export const referralRoutes: Routes = {
  signedIn: {
    'GET /referral/bonus': ({ account }) => referralOf(account).bonus,
    'GET /referral/pending': ({ account }) => ({ pendingReferrals: referralOf(account).pending }),
    'GET /referral/info': ({ account, accounts, query: { code } }) => {
      const owner = accounts.all.find(({ user }) => referralCodeOf(user.referralURL) === code?.trim().toUpperCase())
      if (!owner || owner === account) throw refuse(404, { message: 'There is no such referral code' })
      const { user } = owner
      return { referringUserId: user.id, referringUserName: nameOf(user), referringLink: user.referralURL }
    },
    'POST /referral/add': ({ account, accounts, body }) => {
      const referrer = accounts.all.find(({ user }) => String(user.id) === String(body.referringUserID))
      if (!referrer || referrer === account) throw refuse(400, { message: 'There is no such referrer' })
      if (referralOf(account).referredBy) throw refuse(409, { message: 'This user has been referred already' })

      referralOf(account).referredBy = referrer.user.id
      addPending(account, nameOf(referrer.user), true)
      addPending(referrer, nameOf(body), false)
    },
  },
}
