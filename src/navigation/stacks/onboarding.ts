import { resetOnboarding, startWebToAppOnboarding } from '../../store/onboarding/onboardingSection'
import { getDefaultHeader, LOGO_HEADER } from '../headers/defaultHeader'
import { makeStack } from '../makeStack'
import { makeWalk } from '../makeWalk'
import { placeholder } from '../page'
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
  OnboardingNameEmail: { screen: placeholder, options: { ...LOGO_HEADER, ...GESTURES_OFF } },
  OnboardingWelcomePage: { screen: placeholder, options: getDefaultHeader },
  OnboardingLinkEmail: { screen: placeholder, options: LOGO_HEADER },
  OnboardingLinkCards: { screen: placeholder, options: getDefaultHeader },
  OnboardingPushNotification: { screen: placeholder, options: getDefaultHeader },
  OnboardingSmsMarketing: { screen: placeholder },
}

const OnboardingNavigator = makeWalk(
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
export const WebToAppOnboardingStack = makeWalk(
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
