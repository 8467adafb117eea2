import { dataOf } from '../accounts'
import type { Routes } from '../routes'

export const locationBonusOf = dataOf(() => ({ hasUserReceivedReward: false }))

export const locationRoutes: Routes = {
  signedIn: {
    'GET /locationRewards/locationRewardBonus': ({ account }) => locationBonusOf(account),
    'POST /locationRewards/activateLocationRewards': ({ account }) => {
      locationBonusOf(account).hasUserReceivedReward = true
    },
  },
}
