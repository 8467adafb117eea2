import type { TaskRecord } from '../../api/records/task'
import { placeholder } from '../page'
import type { RouteTable } from '../routeTable'

type ClaimsMain = {
  ClaimFeedGameSuccess: { task: TaskRecord }
  ClaimFeedGameStreakSuccess: { task: TaskRecord }
  ClaimFeedPlaytimeDailySuccess: { task: TaskRecord }
  ClaimFeedGamesOffersSuccess: { task: TaskRecord }
  ClaimFeedLocationRewardSuccess: { task: TaskRecord }
}

export const claimsMain: RouteTable<ClaimsMain> = {
  ClaimFeedGameSuccess: { screen: placeholder, needsParams: true },
  ClaimFeedGameStreakSuccess: { screen: placeholder, needsParams: true },
  ClaimFeedPlaytimeDailySuccess: { screen: placeholder, needsParams: true },
  ClaimFeedGamesOffersSuccess: { screen: placeholder, needsParams: true },
  ClaimFeedLocationRewardSuccess: { screen: placeholder, needsParams: true },
}

declare global {
  namespace ReactNavigation {
    interface RootParamList extends ClaimsMain {}
  }
}
