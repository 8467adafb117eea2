/*
 * Registers the task list as the home tab and three further pages as main routes. The home page is
 * imported statically, so its code is loaded together with this module, while the others are
 * imported on demand.
 */
import type { SpotlightFeature } from '../../api/records/spotlight'
import { Home } from '../../pages/Home/Home'
import { page, readyPage } from '../page'
import type { RouteTable } from '../routeTable'

type HomeTab = {
  TaskList: undefined
}

export const homeTab: RouteTable<HomeTab> = {
  TaskList: { screen: readyPage(Home) },
}

type HomeMain = {
  SpotlightBrowserView: { spotlightFeature: SpotlightFeature }
  ChallengesHome: undefined
  /**
   * A plain string, so the compiler does not catch a misspelt value.
   */
  MoreEarnings: { challengesOrMoreEarnings?: string } | undefined
}

export const homeMain: RouteTable<HomeMain> = {
  SpotlightBrowserView: {
    screen: page(() => import('../../pages/Home/SpotlightBrowserView'), 'SpotlightBrowserView'),
    needsParams: true,
  },
  ChallengesHome: { screen: page(() => import('../../pages/Challenges/ChallengesHome'), 'ChallengesHome') },
  MoreEarnings: { screen: page(() => import('../../pages/MoreEarnings/MoreEarningsPage'), 'MoreEarningsPage') },
}

declare global {
  namespace ReactNavigation {
    interface RootParamList extends HomeTab, HomeMain {}
  }
}
