import { resetOnboarding, startWebToAppOnboarding } from '../../store/onboarding/onboardingSection'
import { getDefaultHeader, LOGO_HEADER } from '../headers/defaultHeader'
import { makeOnboardingStack } from '../makeOnboardingStack'
import { makeStack } from '../makeStack'
import { page } from '../page'
import { each, IN_ONBOARDING, type RouteTable } from '../routeTable'
import { GESTURES_OFF } from '../transitions'
import { appUsageSetupRoutes, appUsageOnboardingRoutes } from './appUsage'
import { learnMoreRoutes } from './dataControl'
import { dataOptInRoutes } from './dataDividends'
import { locationSetupRoutes } from './location'
import { questionRoutes } from './onboardingQuestions'
import { premiumRoutes, premiumOnboardingRoutes } from './premium'

type StepRoutes = {
  OnboardingNameEmail: undefined
  OnboardingWelcomePage: undefined
  OnboardingLinkEmail: undefined
  OnboardingLinkCards: undefined
  OnboardingPushNotification: undefined
  OnboardingSmsMarketing: undefined
}

const stepRoutes: RouteTable<StepRoutes> = {
  OnboardingNameEmail: {
    screen: page(() => import('../../pages/Onboarding/OnboardingNameEmail'), 'OnboardingNameEmail'),
    options: { ...LOGO_HEADER, ...GESTURES_OFF },
  },
  OnboardingWelcomePage: {
    screen: page(() => import('../../pages/Onboarding/OnboardingWelcomePage'), 'OnboardingWelcomePage'),
    options: getDefaultHeader,
  },
  OnboardingLinkEmail: {
    screen: page(() => import('../../pages/Onboarding/OnboardingLinkEmail'), 'OnboardingLinkEmail'),
    options: LOGO_HEADER,
  },
  OnboardingLinkCards: {
    screen: page(() => import('../../pages/Cards/OnboardingLinkCards'), 'OnboardingLinkCards'),
    options: getDefaultHeader,
  },
  OnboardingPushNotification: {
    screen: page(() => import('../../pages/Onboarding/PushNotification'), 'PushNotification'),
    options: { ...LOGO_HEADER, ...GESTURES_OFF },
  },
  OnboardingSmsMarketing: {
    screen: page(() => import('../../pages/Onboarding/OnboardingSmsMarketing'), 'OnboardingSmsMarketing'),
  },
}

const OnboardingNavigator = makeOnboardingStack(
  {
    ...stepRoutes,
    ...questionRoutes,
    ...each(
      {
        ...locationSetupRoutes,
        ...appUsageSetupRoutes,
        ...appUsageOnboardingRoutes,
        ...dataOptInRoutes,
        ...premiumRoutes,
        ...premiumOnboardingRoutes,
      },
      IN_ONBOARDING,
    ),
    AppUsageDataLearnMore: learnMoreRoutes.AppUsageDataLearnMore,
    DataControlLearnMore: learnMoreRoutes.DataControlLearnMore,
  },
  resetOnboarding,
)

export const OnboardingHostStack = makeStack(
  { Main: { screen: OnboardingNavigator } },
  { presentation: 'transparentModal' },
)

/** The short onboarding of somebody who signed up on the web site. */
export const WebToAppOnboardingStack = makeOnboardingStack(
  {
    OnboardingPushNotification: { screen: stepRoutes.OnboardingPushNotification.screen },
    ...each(locationSetupRoutes, IN_ONBOARDING),
  },
  startWebToAppOnboarding,
)

declare global {
  namespace ReactNavigation {
    interface RootParamList extends StepRoutes {}
  }
}
