import type { NavigatorScreenParams } from '@react-navigation/native'
import { makeStack } from '../makeStack'
import { page } from '../page'
import { each, IN_APP, type RouteTable, type SharedWithOnboarding } from '../routeTable'
import { GESTURES_OFF } from '../transitions'
import { learnMoreRoutes } from './dataControl'

type OptInRoutes = {
  DataPersonalizedOptIn: SharedWithOnboarding | undefined
  DataAnonymizedOptIn: (SharedWithOnboarding & { optedIn?: boolean }) | undefined
  /** Without `optedIn` the user's last answer could not be recorded. */
  DataOptInFinish: (SharedWithOnboarding & { optedIn?: boolean }) | undefined
}

export const dataOptInRoutes: RouteTable<OptInRoutes> = {
  DataPersonalizedOptIn: {
    screen: page(() => import('../../pages/DataDividends/DataPersonalizedOptIn'), 'DataPersonalizedOptIn'),
  },
  DataAnonymizedOptIn: {
    screen: page(() => import('../../pages/DataDividends/DataAnonymizedOptIn'), 'DataAnonymizedOptIn'),
  },
  DataOptInFinish: { screen: page(() => import('../../pages/DataDividends/DataOptInFinish'), 'DataOptInFinish') },
}

// Nobody swipes back to a question that has been answered: the pages are left by their buttons.
const DataDividendNavigator = makeStack(
  { ...each(dataOptInRoutes, IN_APP), DataControlLearnMore: learnMoreRoutes.DataControlLearnMore },
  GESTURES_OFF,
)

/** `callback` is the id of the registered action that the consent gate runs after the opt-in. */
type GateParams = { callback?: string; reason?: string }

export type GateRoutes = {
  ReceiptsDataDividendsOptInPageOne: GateParams | undefined
  ReceiptsDataDividendsOptInPageTwo: GateParams | undefined
  ReceiptsDataDividendsOptInSuccess: GateParams | undefined
  ReceiptsDataDividendsLearnMore: undefined
}

/** The pages of the consent gate. They are part of the receipt-scan stack. */
export const gateRoutes: RouteTable<GateRoutes> = {
  ReceiptsDataDividendsOptInPageOne: {
    screen: page(
      () => import('../../pages/DataDividends/ReceiptsDataDividendsOptInPageOne'),
      'ReceiptsDataDividendsOptInPageOne',
    ),
  },
  ReceiptsDataDividendsOptInPageTwo: {
    screen: page(
      () => import('../../pages/DataDividends/ReceiptsDataDividendsOptInPageTwo'),
      'ReceiptsDataDividendsOptInPageTwo',
    ),
  },
  ReceiptsDataDividendsOptInSuccess: {
    screen: page(
      () => import('../../pages/DataDividends/ReceiptsDataDividendsOptInSuccess'),
      'ReceiptsDataDividendsOptInSuccess',
    ),
  },
  ReceiptsDataDividendsLearnMore: learnMoreRoutes.DataControlLearnMore,
}

type DataDividendsMain = {
  DataDividends: NavigatorScreenParams<OptInRoutes> | undefined
}

export const dataDividendsMain: RouteTable<DataDividendsMain> = {
  DataDividends: { screen: DataDividendNavigator, options: GESTURES_OFF },
}

declare global {
  namespace ReactNavigation {
    interface RootParamList extends OptInRoutes, GateRoutes, DataDividendsMain {}
  }
}
