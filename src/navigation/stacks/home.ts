import type { SpotlightFeature } from '../../api/records/spotlight'
import { page, placeholder } from '../page'
import type { RouteTable } from '../routeTable'

type HomeTab = {
  TaskList: undefined
}

export const homeTab: RouteTable<HomeTab> = {
  TaskList: { screen: page(() => import('../../pages/Home/Home'), 'Home') },
}

type HomeMain = {
  SpotlightBrowserView: { spotlightFeature: SpotlightFeature }
  ChallengesHome: undefined
  MoreEarnings: { challengesOrMoreEarnings?: string } | undefined
}

export const homeMain: RouteTable<HomeMain> = {
  SpotlightBrowserView: { screen: placeholder, needsParams: true },
  ChallengesHome: { screen: placeholder },
  MoreEarnings: { screen: placeholder },
}

declare global {
  namespace ReactNavigation {
    interface RootParamList extends HomeTab, HomeMain {}
  }
}
