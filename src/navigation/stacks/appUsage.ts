import type { NavigatorScreenParams } from '@react-navigation/native'
import type { BitlabsGameOffer, NativeOffer } from '../../api/records/offers'
import { makeStack } from '../makeStack'
import { placeholder, plainStep } from '../page'
import { each, IN_APP, type RouteTable, type SharedWithOnboarding } from '../routeTable'

type SetupRoutes = {
  OnboardingAndroidDataUsageAccess: SharedWithOnboarding | undefined
  OnboardingAndroidDataUsageAccessInstructions: (SharedWithOnboarding & { optedIn?: boolean }) | undefined
  OnboardingAndroidDataUsageAccessSuccessClaim: SharedWithOnboarding | undefined
}

export const appUsageSetupRoutes: RouteTable<SetupRoutes> = {
  OnboardingAndroidDataUsageAccess: { screen: plainStep },
  OnboardingAndroidDataUsageAccessInstructions: { screen: plainStep },
  OnboardingAndroidDataUsageAccessSuccessClaim: { screen: plainStep },
}

type OnboardingRoutes = {
  OnboardingAndroidDataUsageAccessSuccess: SharedWithOnboarding | undefined
}

export const appUsageOnboardingRoutes: RouteTable<OnboardingRoutes> = {
  OnboardingAndroidDataUsageAccessSuccess: { screen: plainStep },
}

const InAppAndroidDataUsageAccessNavigator = makeStack(each(appUsageSetupRoutes, IN_APP))

/** What opens once usage access is granted: a wall, or one offer. */
type Destination = {
  type: 'adjoe' | 'besitos' | 'revu' | 'adgem' | 'bitlabs' | 'native'
  offer?: NativeOffer | BitlabsGameOffer
  offerPosition?: number
  source?: string
}

type AppUsageMain = {
  InAppAndroidDataUsageAccessNavigator: NavigatorScreenParams<SetupRoutes> | undefined
  OfferWallAndroidPlaytimeAccess: Destination
  OfferWallAndroidAppUsageAccess: Destination
  OfferWallAndroidPlaytimeAccessSuccess: Destination & { hasOptedIntoAppUsageDataDividends?: boolean }
}

export const appUsageMain: RouteTable<AppUsageMain> = {
  InAppAndroidDataUsageAccessNavigator: { screen: InAppAndroidDataUsageAccessNavigator },
  OfferWallAndroidPlaytimeAccess: { screen: placeholder, needsParams: true },
  OfferWallAndroidAppUsageAccess: { screen: placeholder, needsParams: true },
  OfferWallAndroidPlaytimeAccessSuccess: { screen: placeholder, needsParams: true },
}

declare global {
  namespace ReactNavigation {
    interface RootParamList extends SetupRoutes, OnboardingRoutes, AppUsageMain {}
  }
}
