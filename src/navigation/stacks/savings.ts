import type { NavigatorScreenParams } from '@react-navigation/native'
import { makeStack } from '../makeStack'
import { page } from '../page'
import type { RouteTable } from '../routeTable'
import { GESTURES_OFF } from '../transitions'

type BillRoutes = {
  BillNegotiationStart: undefined
  BillNegotiationHowItWorks: undefined
}

const billRoutes: RouteTable<BillRoutes> = {
  BillNegotiationStart: { screen: page(() => import('../../pages/Savings/BillNegotiation'), 'BillNegotiation') },
  BillNegotiationHowItWorks: {
    screen: page(() => import('../../pages/Savings/PartnerPage'), 'BillNegotiationHowItWorks'),
  },
}

type CreditRoutes = {
  CreditBoostHowItWorks: undefined
  CreditBoostUserInfo: undefined
}

const creditRoutes: RouteTable<CreditRoutes> = {
  CreditBoostHowItWorks: {
    screen: page(() => import('../../pages/CreditBoost/CreditBoostHowItWorks'), 'CreditBoostHowItWorks'),
  },
  CreditBoostUserInfo: {
    screen: page(() => import('../../pages/CreditBoost/CreditBoostUserInfo'), 'CreditBoostUserInfo'),
  },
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
  AutoLoan: { screen: page(() => import('../../pages/Savings/PartnerPage'), 'AutoLoan') },
  PersonalLoan: { screen: page(() => import('../../pages/Savings/PartnerPage'), 'PersonalLoan') },
  LowFeeBankAffiliates: {
    screen: page(() => import('../../pages/BankFees/LowFeeBankAffiliates'), 'LowFeeBankAffiliates'),
  },
  FeatureFeedbackSurvey: {
    screen: page(() => import('../../pages/Savings/FeatureFeedbackSurvey'), 'FeatureFeedbackSurvey'),
    needsParams: true,
  },
}

declare global {
  namespace ReactNavigation {
    interface RootParamList extends BillRoutes, CreditRoutes, SavingsMain {}
  }
}
