/*
 * Registers insurance savings and life insurance as two independent stacks, each mounted as a main
 * route with gestures off. None of the pages takes params, so a caller only chooses which page of
 * a stack to open.
 */
import type { NavigatorScreenParams } from '@react-navigation/native'
import { makeStack } from '../makeStack'
import { page } from '../page'
import type { RouteTable } from '../routeTable'
import { GESTURES_OFF } from '../transitions'

type SavingsRoutes = {
  InsuranceSavingsHome: undefined
  InsuranceSavingsStart: undefined
  InsuranceSavingsHowItWorks: undefined
  InsuranceSavingsWidget: undefined
}

/**
 * Route and export names need not agree: callers navigate to `InsuranceSavingsStart`, but the page
 * comes from the export `InsuranceSavingsStartOld`. If that export is renamed, the string here has
 * to change and the route name can stay.
 */
const savingsRoutes: RouteTable<SavingsRoutes> = {
  InsuranceSavingsHome: {
    screen: page(() => import('../../pages/Insurance/InsuranceSavingsHome'), 'InsuranceSavingsHome'),
  },
  InsuranceSavingsStart: {
    screen: page(() => import('../../pages/Insurance/InsuranceSavingsStart'), 'InsuranceSavingsStartOld'),
  },
  InsuranceSavingsHowItWorks: {
    screen: page(() => import('../../pages/Insurance/InsuranceSavingsHowItWorks'), 'InsuranceSavingsHowItWorks'),
  },
  InsuranceSavingsWidget: {
    screen: page(() => import('../../pages/Insurance/InsuranceSavingsWidget'), 'InsuranceSavingsWidget'),
  },
}

type LifeRoutes = {
  LifeInsuranceHowItWorks: undefined
}

const lifeRoutes: RouteTable<LifeRoutes> = {
  LifeInsuranceHowItWorks: { screen: page(() => import('../../pages/Savings/PartnerPage'), 'LifeInsuranceHowItWorks') },
}

const InsuranceSavingsNavigator = makeStack(savingsRoutes)
/**
 * Gestures are off for the pages inside this stack as well as for its main route; the savings
 * stack has them off on the main route only.
 */
const LifeInsuranceNavigator = makeStack(lifeRoutes, GESTURES_OFF)

type InsuranceMain = {
  InsuranceSavings: NavigatorScreenParams<SavingsRoutes> | undefined
  LifeInsurance: NavigatorScreenParams<LifeRoutes> | undefined
}

export const insuranceMain: RouteTable<InsuranceMain> = {
  InsuranceSavings: { screen: InsuranceSavingsNavigator, options: GESTURES_OFF },
  LifeInsurance: { screen: LifeInsuranceNavigator, options: GESTURES_OFF },
}

declare global {
  namespace ReactNavigation {
    interface RootParamList extends SavingsRoutes, LifeRoutes, InsuranceMain {}
  }
}
