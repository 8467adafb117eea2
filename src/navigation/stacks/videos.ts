import { page } from '../page'
import type { RouteTable } from '../routeTable'

type VideosMain = {
  RewardedVideoFullScreen: undefined
  RewardedVideoStreakFullScreen: undefined
  /** `merchantName` is that of the store visit that the video has just used up. */
  RewardedVideoSuccess: { placement: string; points?: number; merchantName?: string }
  RewardedVideoStreakSuccess: { placement: string; points?: number; isFallback?: boolean }
}

export const videosMain: RouteTable<VideosMain> = {
  RewardedVideoFullScreen: {
    screen: page(() => import('../../pages/RewardedVideo/RewardedVideoFullScreen'), 'RewardedVideoFullScreen'),
  },
  RewardedVideoStreakFullScreen: {
    screen: page(
      () => import('../../pages/RewardedVideo/RewardedVideoStreakFullScreen'),
      'RewardedVideoStreakFullScreen',
    ),
  },
  RewardedVideoSuccess: {
    screen: page(() => import('../../pages/RewardedVideo/RewardedVideoSuccess'), 'RewardedVideoSuccess'),
    needsParams: true,
  },
  RewardedVideoStreakSuccess: {
    screen: page(() => import('../../pages/RewardedVideo/RewardedVideoStreakSuccess'), 'RewardedVideoStreakSuccess'),
    needsParams: true,
  },
}

declare global {
  namespace ReactNavigation {
    interface RootParamList extends VideosMain {}
  }
}
