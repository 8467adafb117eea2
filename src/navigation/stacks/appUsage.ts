import type { NavigatorScreenParams } from '@react-navigation/native'
import type { GateDestination } from '../../pages/AppUsage/gateRules'
import { makeStack } from '../makeStack'
import { page } from '../page'
import { each, IN_APP, type RouteTable, type SharedWithOnboarding } from '../routeTable'

type SetupRoutes = {
  OnboardingAndroidDataUsageAccess: SharedWithOnboarding | undefined
  OnboardingAndroidDataUsageAccessInstructions: SharedWithOnboarding | undefined
  OnboardingAndroidDataUsageAccessSuccessClaim: SharedWithOnboarding | undefined
}

export const appUsageSetupRoutes: RouteTable<SetupRoutes> = {
  OnboardingAndroidDataUsageAccess: {
    screen: page(
      () => import('../../pages/AppUsage/OnboardingAndroidDataUsageAccess'),
      'OnboardingAndroidDataUsageAccess',
    ),
  },
  OnboardingAndroidDataUsageAccessInstructions: {
    screen: page(
      () => import('../../pages/AppUsage/OnboardingAndroidDataUsageAccessInstructions'),
      'OnboardingAndroidDataUsageAccessInstructions',
    ),
  },
  OnboardingAndroidDataUsageAccessSuccessClaim: {
    screen: page(
      () => import('../../pages/AppUsage/OnboardingAndroidDataUsageAccessSuccessClaim'),
      'OnboardingAndroidDataUsageAccessSuccessClaim',
    ),
  },
}

type OnboardingRoutes = {
  OnboardingAndroidDataUsageAccessSuccess: SharedWithOnboarding | undefined
}

export const appUsageOnboardingRoutes: RouteTable<OnboardingRoutes> = {
  OnboardingAndroidDataUsageAccessSuccess: {
    screen: page(
      () => import('../../pages/AppUsage/OnboardingAndroidDataUsageAccessSuccess'),
      'OnboardingAndroidDataUsageAccessSuccess',
    ),
  },
}

const InAppAndroidDataUsageAccessNavigator = makeStack(each(appUsageSetupRoutes, IN_APP))

type AppUsageMain = {
  InAppAndroidDataUsageAccessNavigator: NavigatorScreenParams<SetupRoutes> | undefined
  OfferWallAndroidPlaytimeAccess: GateDestination
  OfferWallAndroidAppUsageAccess: GateDestination
  OfferWallAndroidPlaytimeAccessSuccess: GateDestination & { hasOptedIntoAppUsageDataDividends?: boolean }
}

export const appUsageMain: RouteTable<AppUsageMain> = {
  InAppAndroidDataUsageAccessNavigator: { screen: InAppAndroidDataUsageAccessNavigator },
  OfferWallAndroidPlaytimeAccess: {
    screen: page(() => import('../../pages/AppUsage/OfferWallAndroidPlaytimeAccess'), 'OfferWallAndroidPlaytimeAccess'),
    needsParams: true,
  },
  OfferWallAndroidAppUsageAccess: {
    screen: page(() => import('../../pages/AppUsage/OfferWallAndroidAppUsageAccess'), 'OfferWallAndroidAppUsageAccess'),
    needsParams: true,
  },
  OfferWallAndroidPlaytimeAccessSuccess: {
    screen: page(
      () => import('../../pages/AppUsage/OfferWallAndroidPlaytimeAccessSuccess'),
      'OfferWallAndroidPlaytimeAccessSuccess',
    ),
    needsParams: true,
  },
}

declare global {
  namespace ReactNavigation {
    interface RootParamList extends SetupRoutes, OnboardingRoutes, AppUsageMain {}
  }
}
