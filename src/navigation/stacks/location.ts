import type { NavigatorScreenParams } from '@react-navigation/native'
import { makeStack } from '../makeStack'
import { placeholder, plainStep } from '../page'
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
  LocationRewardsStart: { screen: plainStep },
  LocationRewardsHowItWorks: { screen: plainStep },
  LocationRewardsStep1: { screen: plainStep },
  LocationRewardsStep2: { screen: plainStep },
  LocationRewardsStep3: { screen: plainStep },
  LocationRewardsStep4: { screen: plainStep },
  LocationRewardsStep5: { screen: plainStep },
}

const LocationRewardsNavigator = makeStack(each(locationSetupRoutes, IN_APP), GESTURES_OFF)

type LocationMain = {
  LocationRewards: NavigatorScreenParams<SetupRoutes> | undefined
  LocationRewardsStatus: undefined
  LocationRewardsSuccess: undefined
}

export const locationMain: RouteTable<LocationMain> = {
  LocationRewards: { screen: LocationRewardsNavigator, options: GESTURES_OFF },
  LocationRewardsStatus: { screen: placeholder },
  LocationRewardsSuccess: { screen: placeholder, options: ANIMATION_ON_IOS_ONLY },
}

declare global {
  namespace ReactNavigation {
    interface RootParamList extends SetupRoutes, LocationMain {}
  }
}
