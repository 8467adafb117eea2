import type { NavigatorScreenParams } from '@react-navigation/native'
import { makeStack } from '../makeStack'
import { placeholder } from '../page'
import type { RouteTable } from '../routeTable'
import { GESTURES_OFF } from '../transitions'

type BillRoutes = {
  BillNegotiationStart: undefined
  BillNegotiationHowItWorks: undefined
}

const billRoutes: RouteTable<BillRoutes> = {
  BillNegotiationStart: { screen: placeholder },
  BillNegotiationHowItWorks: { screen: placeholder },
}

type CreditRoutes = {
  CreditBoostHowItWorks: undefined
  CreditBoostUserInfo: undefined
}

const creditRoutes: RouteTable<CreditRoutes> = {
  CreditBoostHowItWorks: { screen: placeholder },
  CreditBoostUserInfo: { screen: placeholder },
}

const BillNegotiationNavigator = makeStack(billRoutes)
const CreditBoostNavigator = makeStack(creditRoutes)

type SavingsMain = {
  BillNegotiation: NavigatorScreenParams<BillRoutes> | undefined
  CreditBoost: NavigatorScreenParams<CreditRoutes> | undefined
  AutoLoan: undefined
  PersonalLoan: undefined
  LowFeeBankAffiliates: undefined
  FeatureFeedbackSurvey: { featureName: string }
}

export const savingsMain: RouteTable<SavingsMain> = {
  BillNegotiation: { screen: BillNegotiationNavigator, options: GESTURES_OFF },
  CreditBoost: { screen: CreditBoostNavigator, options: GESTURES_OFF },
  AutoLoan: { screen: placeholder },
  PersonalLoan: { screen: placeholder },
  LowFeeBankAffiliates: { screen: placeholder },
  FeatureFeedbackSurvey: { screen: placeholder, needsParams: true },
}

declare global {
  namespace ReactNavigation {
    interface RootParamList extends BillRoutes, CreditRoutes, SavingsMain {}
  }
}
