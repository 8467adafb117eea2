import { Device } from '../native/Device'
import type { RootState } from '../store/rootReducer'
import { chooseRootStack } from './rootStackRules'
import { AppStack } from './stacks/app'
import { MaintenanceStack, UpdateStack } from './stacks/gates'
import { LaunchStack } from './stacks/launch'
import { OnboardingHostStack, WebToAppOnboardingStack } from './stacks/onboarding'

// Functions, so that a stack's modules run only once it shows. No two of these stacks may share a route name: that
// route would survive the change from one to the other.
export const ROOT_STACKS = {
  maintenance: () => MaintenanceStack,
  update: () => UpdateStack,
  launch: () => LaunchStack,
  webToAppOnboarding: () => WebToAppOnboardingStack,
  onboarding: () => OnboardingHostStack,
  app: () => AppStack,
}

export const selectRootStack = (state: RootState) => ROOT_STACKS[chooseRootStack(state, Device.appVersion)]()
