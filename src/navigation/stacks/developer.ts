import { placeholder } from '../page'
import type { RouteTable } from '../routeTable'

type DeveloperRoutes = {
  Experiments: undefined
  GhostMode: undefined
  NetworkInterceptor: undefined
  RewardedVideoAdmin: undefined
  NativeOfferDemo: undefined
}

export const developerDrawer: RouteTable<DeveloperRoutes> = {
  Experiments: { screen: placeholder },
  GhostMode: { screen: placeholder },
  NetworkInterceptor: { screen: placeholder },
  RewardedVideoAdmin: { screen: placeholder },
  NativeOfferDemo: { screen: placeholder },
}

declare global {
  namespace ReactNavigation {
    interface RootParamList extends DeveloperRoutes {}
  }
}
