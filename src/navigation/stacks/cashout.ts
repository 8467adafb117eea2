import type { NavigatorScreenParams } from '@react-navigation/native'
import type { CashoutMethod } from '../../api/records/cashout'
import { makeStack } from '../makeStack'
import { placeholder } from '../page'
import type { RouteTable } from '../routeTable'
import { cashoutDealRoutes, type CashoutDealRoutes } from './deals'

type Payout = { method: CashoutMethod; receiver: string }
type Outcome = { link?: string; isCashoutInReview?: boolean }

type CashoutRoutes = {
  CashoutLandingPage: undefined
  CashoutInstructions: { method: CashoutMethod }
  FacetecIntroPage: Payout & Outcome
  CashoutVerificationPage: Payout
  CashoutEmailPage: { method: CashoutMethod }
  CashoutSuccessPage: Partial<Payout> & Outcome
}

const routes: RouteTable<CashoutRoutes> = {
  CashoutLandingPage: { screen: placeholder },
  CashoutInstructions: { screen: placeholder, needsParams: true },
  FacetecIntroPage: { screen: placeholder, needsParams: true },
  CashoutVerificationPage: { screen: placeholder, needsParams: true },
  CashoutEmailPage: { screen: placeholder, needsParams: true },
  CashoutSuccessPage: { screen: placeholder, needsParams: true },
}

const CashoutNavigator = makeStack({ ...routes, ...cashoutDealRoutes })

type CashoutMain = {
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
