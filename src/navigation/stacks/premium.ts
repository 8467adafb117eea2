import type { NavigatorScreenParams } from '@react-navigation/native'
import { makeStack } from '../makeStack'
import { page } from '../page'
import { each, IN_APP, type RouteTable, type SharedWithOnboarding } from '../routeTable'
import { GESTURES_OFF } from '../transitions'

/** The plan that the user chose, as the server describes it. */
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
  PremiumIntro: { screen: page(() => import('../../pages/Premium/PremiumIntro'), 'PremiumIntro') },
  PremiumHowItWorks: { screen: page(() => import('../../pages/Premium/PremiumHowItWorks'), 'PremiumHowItWorks') },
  PremiumBundleSelection: {
    screen: page(() => import('../../pages/Premium/PremiumBundleSelection'), 'PremiumBundleSelection'),
  },
  PremiumSocialSecurity: {
    screen: page(() => import('../../pages/Premium/PremiumSocialSecurity'), 'PremiumSocialSecurity'),
  },
  PremiumPayment: { screen: page(() => import('../../pages/Premium/PremiumPayment'), 'PremiumPayment') },
  PremiumFinish: { screen: page(() => import('../../pages/Premium/PremiumFinish'), 'PremiumFinish') },
}

type OnboardingRoutes = {
  PremiumPriceSlider: SharedWithOnboarding | undefined
}

export const premiumOnboardingRoutes: RouteTable<OnboardingRoutes> = {
  PremiumPriceSlider: { screen: page(() => import('../../pages/Premium/PremiumPriceSlider'), 'PremiumPriceSlider') },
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
