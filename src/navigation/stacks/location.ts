import type { NavigatorScreenParams } from '@react-navigation/native'
import { makeStack } from '../makeStack'
import { page } from '../page'
import { each, IN_APP, type RouteTable, type SharedWithOnboarding } from '../routeTable'
import { ANIMATION_ON_IOS_ONLY, GESTURES_OFF } from '../transitions'

type Step = SharedWithOnboarding & { incentive?: number }

type SetupRoutes = {
  LocationRewardsStart: Step | undefined
  LocationRewardsHowItWorks: Step | undefined
  LocationRewardsStep1: Step | undefined
  LocationRewardsStep2: Step | undefined
  LocationRewardsStep3: Step | undefined
  LocationRewardsStep4: Step | undefined
  LocationRewardsStep5: Step | undefined
}

export const locationSetupRoutes: RouteTable<SetupRoutes> = {
  LocationRewardsStart: {
    screen: page(() => import('../../pages/Location/LocationRewardsStart'), 'LocationRewardsStart'),
  },
  LocationRewardsHowItWorks: {
    screen: page(() => import('../../pages/Location/LocationRewardsHowItWorks'), 'LocationRewardsHowItWorks'),
  },
  LocationRewardsStep1: {
    screen: page(() => import('../../pages/Location/LocationRewardsStep1'), 'LocationRewardsStep1'),
  },
  LocationRewardsStep2: {
    screen: page(() => import('../../pages/Location/LocationRewardsStep2'), 'LocationRewardsStep2'),
  },
  LocationRewardsStep3: {
    screen: page(() => import('../../pages/Location/LocationRewardsStep3'), 'LocationRewardsStep3'),
  },
  LocationRewardsStep4: {
    screen: page(() => import('../../pages/Location/LocationRewardsStep4'), 'LocationRewardsStep4'),
  },
  LocationRewardsStep5: {
    screen: page(() => import('../../pages/Location/LocationRewardsStep5'), 'LocationRewardsStep5'),
  },
}

const LocationRewardsNavigator = makeStack(each(locationSetupRoutes, IN_APP), GESTURES_OFF)

type LocationMain = {
  LocationRewards: NavigatorScreenParams<SetupRoutes> | undefined
  LocationRewardsStatus: undefined
  LocationRewardsSuccess: undefined
}

export const locationMain: RouteTable<LocationMain> = {
  LocationRewards: { screen: LocationRewardsNavigator, options: GESTURES_OFF },
  LocationRewardsStatus: {
    screen: page(() => import('../../pages/Location/LocationRewardsStatus'), 'LocationRewardsStatus'),
  },
  LocationRewardsSuccess: {
    screen: page(() => import('../../pages/Location/LocationRewardsSuccess'), 'LocationRewardsSuccess'),
    options: ANIMATION_ON_IOS_ONLY,
  },
}

declare global {
  namespace ReactNavigation {
    interface RootParamList extends SetupRoutes, LocationMain {}
  }
}
