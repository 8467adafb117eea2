/*
 * Pays for viewed location offers and remembers that an account has had its reward. The partner's
 * report comes in on an open route, while the app reads the flag, or sets it without points, on
 * signed-in ones.
 */
import { TASK_TYPE_LOCATION_REWARDS } from '../../src/api/records/taskTypes'
import { localDay } from '../../src/utils/dates'
import { dataOf, type Account } from '../accounts'
import { accountOf, type Routes } from '../routes'
import { award } from './tasks'

export const locationBonusOf = dataOf(() => ({ hasUserReceivedReward: false }))

/**
 * Days written as year, month and day compare correctly as text: 14 April 2023 gives 70 points, 15
 * April gives 10, and so does a missing date.
 */
const offerPointsOf = ({ user }: Account) => (user.createdAt && localDay(user.createdAt) < '2023-04-15' ? 70 : 10)

export const locationRoutes: Routes = {
  open: {
    // The location-offers partner reports a viewed offer. Here its stand-in makes the call.
    'POST /simulator/locationOffer': ({ body: { userId }, accounts }) => {
      // An open route has no signed-in account, so the body names the user.
      const account = accountOf(accounts, userId)
      award(account, {
        type: TASK_TYPE_LOCATION_REWARDS,
        amount: offerPointsOf(account),
        description: 'Location Reward',
      })
      locationBonusOf(account).hasUserReceivedReward = true
    },
  },
  signedIn: {
    'GET /locationRewards/locationRewardBonus': ({ account }) => locationBonusOf(account),
    'POST /locationRewards/activateLocationRewards': ({ account }) => {
      locationBonusOf(account).hasUserReceivedReward = true
    },
  },
}
