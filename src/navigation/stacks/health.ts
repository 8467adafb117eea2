import type { NavigatorScreenParams } from '@react-navigation/native'
import { makeStack } from '../makeStack'
import { placeholder } from '../page'
import type { RouteTable } from '../routeTable'
import { learnMoreRoutes } from './dataControl'

type Linking = { firstTimeLink?: boolean }
type Linked = Linking & { relinkFlow?: boolean }
/** `optInFlow`: access was refused at the first link, not lost later. */
type Refused = { optInFlow?: boolean }

type OptInRoutes = {
  HealthRewardsDataDividendsOptInPageOne: Linking | undefined
  HealthRewardsDataDividendsOptInSuccess: Linking | undefined
}

const optInRoutes: RouteTable<OptInRoutes> = {
  HealthRewardsDataDividendsOptInPageOne: { screen: placeholder },
  HealthRewardsDataDividendsOptInSuccess: { screen: placeholder },
}

type AppleHealthRoutes = {
  AppleHealthStart: undefined
  AppleHealthInstructions: Linking | undefined
  AppleHealthRewardsSuccess: Linked | undefined
  AppleHealthError: Refused | undefined
  AppleHealthErrorStepOne: Refused | undefined
  AppleHealthErrorStepTwo: Refused | undefined
  AppleHealthErrorStepThree: Refused | undefined
  AppleHealthAccountDetails: undefined
  AppleHealthNoDataFound: undefined
  AppleHealthDeleteAccount: undefined
}

const appleHealthRoutes: RouteTable<AppleHealthRoutes> = {
  AppleHealthStart: { screen: placeholder },
  AppleHealthInstructions: { screen: placeholder },
  AppleHealthRewardsSuccess: { screen: placeholder },
  AppleHealthError: { screen: placeholder },
  AppleHealthErrorStepOne: { screen: placeholder },
  AppleHealthErrorStepTwo: { screen: placeholder },
  AppleHealthErrorStepThree: { screen: placeholder },
  AppleHealthAccountDetails: { screen: placeholder },
  AppleHealthNoDataFound: { screen: placeholder },
  AppleHealthDeleteAccount: { screen: placeholder },
}

type GoogleFitRoutes = {
  GoogleFitStart: undefined
  GoogleFitInstructions: Linking | undefined
  GoogleFitRewardsSuccess: Linked | undefined
  GoogleFitError: Refused | undefined
  GoogleFitAccountDetails: undefined
  GoogleFitNoDataFound: undefined
  GoogleFitDeleteAccount: undefined
}

const googleFitRoutes: RouteTable<GoogleFitRoutes> = {
  GoogleFitStart: { screen: placeholder },
  GoogleFitInstructions: { screen: placeholder },
  GoogleFitRewardsSuccess: { screen: placeholder },
  GoogleFitError: { screen: placeholder },
  GoogleFitAccountDetails: { screen: placeholder },
  GoogleFitNoDataFound: { screen: placeholder },
  GoogleFitDeleteAccount: { screen: placeholder },
}

const inBoth = { ...optInRoutes, HealthDataControlCenterLearnMore: learnMoreRoutes.HealthDataControlCenterLearnMore }
const AppleHealthNavigator = makeStack({ ...appleHealthRoutes, ...inBoth })
const GoogleFitNavigator = makeStack({ ...googleFitRoutes, ...inBoth })

type HealthMain = {
  AppleHealth: NavigatorScreenParams<AppleHealthRoutes & OptInRoutes> | undefined
  GoogleFit: NavigatorScreenParams<GoogleFitRoutes & OptInRoutes> | undefined
}

export const healthMain: RouteTable<HealthMain> = {
  AppleHealth: { screen: AppleHealthNavigator },
  GoogleFit: { screen: GoogleFitNavigator },
}

declare global {
  namespace ReactNavigation {
    interface RootParamList extends OptInRoutes, AppleHealthRoutes, GoogleFitRoutes, HealthMain {}
  }
}
