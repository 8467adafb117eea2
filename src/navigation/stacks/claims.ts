import type { TaskRecord } from '../../api/records/task'
import { page } from '../page'
import type { RouteTable } from '../routeTable'

type ClaimsMain = {
  ClaimFeedGameSuccess: { task: TaskRecord }
  ClaimFeedGameStreakSuccess: { task: TaskRecord }
  ClaimFeedPlaytimeDailySuccess: { task: TaskRecord }
  ClaimFeedGamesOffersSuccess: { task: TaskRecord }
  ClaimFeedLocationRewardSuccess: { task: TaskRecord }
}

export const claimsMain: RouteTable<ClaimsMain> = {
  ClaimFeedGameSuccess: {
    screen: page(() => import('../../pages/ClaimSuccess/ClaimFeedGameSuccess'), 'ClaimFeedGameSuccess'),
    needsParams: true,
  },
  ClaimFeedGameStreakSuccess: {
    screen: page(() => import('../../pages/ClaimSuccess/ClaimFeedGameStreakSuccess'), 'ClaimFeedGameStreakSuccess'),
    needsParams: true,
  },
  ClaimFeedPlaytimeDailySuccess: {
    screen: page(
      () => import('../../pages/ClaimSuccess/ClaimFeedPlaytimeDailySuccess'),
      'ClaimFeedPlaytimeDailySuccess',
    ),
    needsParams: true,
  },
  ClaimFeedGamesOffersSuccess: {
    screen: page(() => import('../../pages/ClaimSuccess/ClaimFeedGamesOffersSuccess'), 'ClaimFeedGamesOffersSuccess'),
    needsParams: true,
  },
  ClaimFeedLocationRewardSuccess: {
    screen: page(
      () => import('../../pages/ClaimSuccess/ClaimFeedLocationRewardSuccess'),
      'ClaimFeedLocationRewardSuccess',
    ),
    needsParams: true,
  },
}

declare global {
  namespace ReactNavigation {
    interface RootParamList extends ClaimsMain {}
  }
}
