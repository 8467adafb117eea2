import type { NavigatorScreenParams } from '@react-navigation/native'
import { makeStack } from '../makeStack'
import { placeholder } from '../page'
import { each, IN_APP, type RouteTable, type SharedWithOnboarding } from '../routeTable'
import { GESTURES_OFF } from '../transitions'
import { learnMoreRoutes } from './dataControl'

type OptInRoutes = {
  DataPersonalizedOptIn: SharedWithOnboarding | undefined
  DataAnonymizedOptIn: (SharedWithOnboarding & { optedIn?: boolean }) | undefined
  DataOptInFinish: (SharedWithOnboarding & { optedIn?: boolean }) | undefined
}

export const dataOptInRoutes: RouteTable<OptInRoutes> = {
  DataPersonalizedOptIn: { screen: placeholder },
  DataAnonymizedOptIn: { screen: placeholder },
  DataOptInFinish: { screen: placeholder },
}

const DataDividendNavigator = makeStack({
  ...each(dataOptInRoutes, IN_APP),
  DataControlLearnMore: learnMoreRoutes.DataControlLearnMore,
})

/** `callback` is the id under which the action waits that the consent gate holds back. */
type GateParams = { callback?: string; reason?: string }

export type GateRoutes = {
  ReceiptsDataDividendsOptInPageOne: GateParams | undefined
  ReceiptsDataDividendsOptInPageTwo: GateParams | undefined
  ReceiptsDataDividendsOptInSuccess: GateParams | undefined
  ReceiptsDataDividendsLearnMore: undefined
}

/** The pages of the consent gate. They stand in the receipt-scan stack. */
export const gateRoutes: RouteTable<GateRoutes> = {
  ReceiptsDataDividendsOptInPageOne: { screen: placeholder },
  ReceiptsDataDividendsOptInPageTwo: { screen: placeholder },
  ReceiptsDataDividendsOptInSuccess: { screen: placeholder },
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
