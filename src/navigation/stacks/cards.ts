/*
 * Registers the bank-linking pages: the first-link page sits in a stack of its own, while the
 * general one goes straight into the exported main table. Both levels of route names are merged
 * into the global param list, so typed navigation accepts a nested page's name as well as its
 * navigator's.
 */
import type { NavigatorScreenParams } from '@react-navigation/native'
import type { PlaidLink } from '../../api/records/links'
import { makeStack } from '../makeStack'
import { page } from '../page'
import type { RouteTable } from '../routeTable'

type FirstLinkRoutes = {
  FirstBankLink: undefined
}

const routes: RouteTable<FirstLinkRoutes> = {
  FirstBankLink: {
    screen: page(() => import('../../pages/Cards/FirstBankLinkInterstitial'), 'FirstBankLinkInterstitial'),
  },
}

const InAppFirstBankLinkNavigator = makeStack(routes)

/** With `isRelink`, the page links `item` again. */
type LinkBankParams = { isRelink?: boolean; item?: PlaidLink | null }

type CardsMain = {
  /**
   * Takes `{ screen: 'FirstBankLink' }` to name the nested page, or nothing at all.
   */
  InAppFirstBankLink: NavigatorScreenParams<FirstLinkRoutes> | undefined
  LinkBank: LinkBankParams | undefined
}

export const cardsMain: RouteTable<CardsMain> = {
  InAppFirstBankLink: { screen: InAppFirstBankLinkNavigator },
  LinkBank: { screen: page(() => import('../../pages/Cards/LinkBankInterstitial'), 'LinkBankInterstitial') },
}

declare global {
  namespace ReactNavigation {
    interface RootParamList extends FirstLinkRoutes, CardsMain {}
  }
}
