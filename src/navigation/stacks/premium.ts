import type { NavigatorScreenParams } from '@react-navigation/native'
import { makeStack } from '../makeStack'
import { placeholder } from '../page'
import { each, IN_APP, type RouteTable, type SharedWithOnboarding } from '../routeTable'
import { GESTURES_OFF } from '../transitions'

/** The plan that the user has chosen, in the words of the server. */
type Plan = { price?: string; period?: string; savings?: string }

type PremiumRoutes = {
  PremiumIntro: SharedWithOnboarding | undefined
  PremiumHowItWorks: SharedWithOnboarding | undefined
  PremiumBundleSelection: SharedWithOnboarding | undefined
  PremiumSocialSecurity: (SharedWithOnboarding & Plan) | undefined
  PremiumPayment: (SharedWithOnboarding & Plan) | undefined
  PremiumFinish: SharedWithOnboarding | undefined
}

export const premiumRoutes: RouteTable<PremiumRoutes> = {
  PremiumIntro: { screen: placeholder },
  PremiumHowItWorks: { screen: placeholder },
  PremiumBundleSelection: { screen: placeholder },
  PremiumSocialSecurity: { screen: placeholder },
  PremiumPayment: { screen: placeholder },
  PremiumFinish: { screen: placeholder },
}

type OnboardingRoutes = {
  PremiumPriceSlider: SharedWithOnboarding | undefined
}

export const premiumOnboardingRoutes: RouteTable<OnboardingRoutes> = {
  PremiumPriceSlider: { screen: placeholder },
}

const PremiumFakeDoorNavigator = makeStack(each(premiumRoutes, IN_APP))

type PremiumMain = {
  PremiumFakeDoor: NavigatorScreenParams<PremiumRoutes> | undefined
}

export const premiumMain: RouteTable<PremiumMain> = {
  PremiumFakeDoor: { screen: PremiumFakeDoorNavigator, options: GESTURES_OFF },
}

declare global {
  namespace ReactNavigation {
    interface RootParamList extends PremiumRoutes, OnboardingRoutes, PremiumMain {}
  }
}
