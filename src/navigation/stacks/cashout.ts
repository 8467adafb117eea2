/*
 * Builds the cash-out stack from its own pages plus the partner deal page of the deals module, and
 * exposes it as the single main route `Cashout`. The method and the receiver go from page to page
 * as route params, as no state is kept here. The deal routes join the global param list in their
 * own module, so only the other two types are added here.
 */
import type { NavigatorScreenParams } from '@react-navigation/native'
import type { CashoutMethod } from '../../api/records/cashout'
import { makeStack } from '../makeStack'
import { page } from '../page'
import type { RouteTable } from '../routeTable'
import { cashoutDealRoutes, type CashoutDealRoutes } from './deals'

type Payout = { method: CashoutMethod; receiver: string }
type Outcome = { link?: string; isCashoutInReview?: boolean; opensLink?: boolean }

type CashoutRoutes = {
  CashoutLandingPage: undefined
  CashoutInstructions: { method: CashoutMethod }
  FacetecIntroPage: Payout & Outcome
  CashoutVerificationPage: Payout
  CashoutEmailPage: { method: CashoutMethod }
  /**
   * Every field may be missing, but the params object itself may not: `{}` is the smallest value
   * accepted, which is why the route is still marked `needsParams`.
   */
  CashoutSuccessPage: Partial<Payout> & Outcome
}

const routes: RouteTable<CashoutRoutes> = {
  CashoutLandingPage: { screen: page(() => import('../../pages/Cashout/CashoutLandingPage'), 'CashoutLandingPage') },
  CashoutInstructions: {
    screen: page(() => import('../../pages/Cashout/CashoutInstructions'), 'CashoutInstructions'),
    needsParams: true,
  },
  FacetecIntroPage: {
    screen: page(() => import('../../pages/Cashout/FacetecIntroPage'), 'FacetecIntroPage'),
    needsParams: true,
    holdsLinks: 'work',
  },
  CashoutVerificationPage: {
    screen: page(() => import('../../pages/Cashout/CashoutVerificationPage'), 'CashoutVerificationPage'),
    needsParams: true,
  },
  CashoutEmailPage: {
    screen: page(() => import('../../pages/Cashout/CashoutEmailPage'), 'CashoutEmailPage'),
    needsParams: true,
  },
  CashoutSuccessPage: {
    screen: page(() => import('../../pages/Cashout/CashoutSuccessPage'), 'CashoutSuccessPage'),
    needsParams: true,
    holdsLinks: 'result',
  },
}

const CashoutNavigator = makeStack({ ...routes, ...cashoutDealRoutes })

type CashoutMain = {
  /**
   * Includes the deal routes, so `{ screen: 'CashoutRokt' }` type-checks like any cash-out page.
   */
  Cashout: NavigatorScreenParams<CashoutRoutes & CashoutDealRoutes> | undefined
}

export const cashoutMain: RouteTable<CashoutMain> = {
  Cashout: { screen: CashoutNavigator },
}

declare global {
  namespace ReactNavigation {
    interface RootParamList extends CashoutRoutes, CashoutMain {}
  }
}
