/*
 * Registers the success pages for claimed feed tasks directly in the main table, without a nested
 * stack. Each route takes the whole task record rather than an id, so a page has its data as soon
 * as it opens.
 */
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

/**
 * A new page needs its params in `ClaimsMain`, a row here, and an export with the name given to
 * `page`. The import sits in an arrow function, so building this table loads none of the modules.
 */
export const claimsMain: RouteTable<ClaimsMain> = {
  ClaimFeedGameSuccess: {
    screen: page(() => import('../../pages/Claims/success/ClaimFeedGameSuccess'), 'ClaimFeedGameSuccess'),
    needsParams: true,
  },
  ClaimFeedGameStreakSuccess: {
    screen: page(() => import('../../pages/Claims/success/ClaimFeedGameStreakSuccess'), 'ClaimFeedGameStreakSuccess'),
    needsParams: true,
  },
  ClaimFeedPlaytimeDailySuccess: {
    screen: page(
      () => import('../../pages/Claims/success/ClaimFeedPlaytimeDailySuccess'),
      'ClaimFeedPlaytimeDailySuccess',
    ),
    needsParams: true,
  },
  ClaimFeedGamesOffersSuccess: {
    screen: page(() => import('../../pages/Claims/success/ClaimFeedGamesOffersSuccess'), 'ClaimFeedGamesOffersSuccess'),
    needsParams: true,
  },
  ClaimFeedLocationRewardSuccess: {
    screen: page(
      () => import('../../pages/Claims/success/ClaimFeedLocationRewardSuccess'),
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
