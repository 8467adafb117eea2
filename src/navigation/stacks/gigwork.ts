/*
 * Registers the gig work pages as a nested stack that narrows the choice step by step: all
 * categories, the list for one category, then a single gig. What was chosen is handed to the next
 * page in params.
 */
import type { NavigatorScreenParams } from '@react-navigation/native'
import type { GigworkList } from '../../pages/Gigwork/categories'
import { makeStack } from '../makeStack'
import { page } from '../page'
import type { RouteTable } from '../routeTable'
import { GESTURES_OFF } from '../transitions'

type GigworkRoutes = {
  GigworkCategories: undefined
  GigworkListView: { category: GigworkList }
  /**
   * The title is all the page gets, so it has to identify the gig by it.
   */
  GigworkDetailView: { gigTitle: string }
}

const routes: RouteTable<GigworkRoutes> = {
  GigworkCategories: { screen: page(() => import('../../pages/Gigwork/GigworkCategories'), 'GigworkCategories') },
  GigworkListView: {
    screen: page(() => import('../../pages/Gigwork/GigworkListView'), 'GigworkListView'),
    needsParams: true,
  },
  GigworkDetailView: {
    screen: page(() => import('../../pages/Gigwork/GigworkDetailView'), 'GigworkDetailView'),
    needsParams: true,
  },
}

const GigworkNavigator = makeStack(routes)

type GigworkMain = {
  Gigwork: NavigatorScreenParams<GigworkRoutes> | undefined
}

/**
 * Gestures are switched off for `Gigwork` as a whole; the stack inside is made without options.
 */
export const gigworkMain: RouteTable<GigworkMain> = {
  Gigwork: { screen: GigworkNavigator, options: GESTURES_OFF },
}

declare global {
  namespace ReactNavigation {
    interface RootParamList extends GigworkRoutes, GigworkMain {}
  }
}
