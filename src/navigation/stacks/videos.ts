import { placeholder } from '../page'
import type { RouteTable } from '../routeTable'

type VideosMain = {
  RewardedVideoFullScreen: undefined
  RewardedVideoStreakFullScreen: undefined
  /** `merchantName` is that of the store visit that the video has just used up. */
  RewardedVideoSuccess: { placement: string; points?: number; merchantName?: string }
  RewardedVideoStreakSuccess: { placement: string; points?: number; isFallback?: boolean }
}

export const videosMain: RouteTable<VideosMain> = {
  RewardedVideoFullScreen: { screen: placeholder },
  RewardedVideoStreakFullScreen: { screen: placeholder },
  RewardedVideoSuccess: { screen: placeholder, needsParams: true },
  RewardedVideoStreakSuccess: { screen: placeholder, needsParams: true },
}

declare global {
  namespace ReactNavigation {
    interface RootParamList extends VideosMain {}
  }
}
