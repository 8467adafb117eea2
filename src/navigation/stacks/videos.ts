import { placeholder } from '../page'
import type { RouteTable } from '../routeTable'

type VideosMain = {
  RewardedVideoFullScreen: undefined
  RewardedVideoStreakFullScreen: undefined
  RewardedVideoSuccess: { placement: string; points?: number }
  RewardedVideoStreakSuccess: { placement: string }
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
