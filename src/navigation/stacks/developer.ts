/*
 * Registers the developer pages as drawer routes that take no params. The table holds no condition
 * of its own: when its pages are available is up to the code that mounts `developerDrawer`.
 */
import { page } from '../page'
import type { RouteTable } from '../routeTable'

type DeveloperRoutes = {
  Experiments: undefined
  GhostMode: undefined
  NetworkInterceptor: undefined
  RewardedVideoAdmin: undefined
  NativeOfferDemo: undefined
}

export const developerDrawer: RouteTable<DeveloperRoutes> = {
  Experiments: { screen: page(() => import('../../pages/Developer/Experiments'), 'Experiments') },
  GhostMode: { screen: page(() => import('../../pages/Developer/GhostMode'), 'GhostMode') },
  NetworkInterceptor: { screen: page(() => import('../../pages/Developer/NetworkInterceptor'), 'NetworkInterceptor') },
  RewardedVideoAdmin: { screen: page(() => import('../../pages/Developer/RewardedVideoAdmin'), 'RewardedVideoAdmin') },
  NativeOfferDemo: { screen: page(() => import('../../pages/Developer/NativeOfferDemo'), 'NativeOfferDemo') },
}

declare global {
  namespace ReactNavigation {
    // Makes the names known to the type checker whether or not the drawer is mounted.
    interface RootParamList extends DeveloperRoutes {}
  }
}
