import type { NavigatorScreenParams } from '@react-navigation/native'
import { makeStack } from '../makeStack'
import { placeholder } from '../page'
import type { RouteTable } from '../routeTable'
import { GESTURES_OFF } from '../transitions'

type GigworkRoutes = {
  GigworkCategories: undefined
  GigworkListView: { category: string }
  GigworkDetailView: { gigTitle: string }
}

const routes: RouteTable<GigworkRoutes> = {
  GigworkCategories: { screen: placeholder },
  GigworkListView: { screen: placeholder, needsParams: true },
  GigworkDetailView: { screen: placeholder, needsParams: true },
}

type GigworkMain = {
  Gigwork: NavigatorScreenParams<GigworkRoutes> | undefined
}

export const gigworkMain: RouteTable<GigworkMain> = {
  Gigwork: { screen: makeStack(routes), options: GESTURES_OFF },
}

declare global {
  namespace ReactNavigation {
    interface RootParamList extends GigworkRoutes, GigworkMain {}
  }
}
