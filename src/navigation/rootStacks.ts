import { Device } from '../native/Device'
import type { RootState } from '../store/rootReducer'
import { onDemand } from '../utils/onDemand'
import { chooseRootStack, isSignedInStack } from './rootStackRules'
import type { AnyRoutes } from './routeTable'
import { LoadingAccountStack, MaintenanceStack, UpdateStack } from './stacks/gates'
import { LaunchStack } from './stacks/launch'

// Functions, so that a stack's modules run only once it shows. No two root stacks, these or those of `SignedIn`, may
// share a route name: that route would survive the change from one to the other.
export const STACKS_FOR_ALL = {
  maintenance: () => MaintenanceStack,
  update: () => UpdateStack,
  loadingAccount: () => LoadingAccountStack,
  launch: () => LaunchStack,
}

/** The other three stacks with Home, and the libraries for gestures, sheets, drawer and tabs: half of all code. */
export const signedInCode = onDemand(() => import('./SignedIn'))

export const selectRootStack = (state: RootState) => chooseRootStack(state, Device.appVersion)

/** The routes of the root stack that is due. None while its code is on the way. */
export function selectRootRoutes(state: RootState): AnyRoutes {
  const stack = selectRootStack(state)
  if (!isSignedInStack(stack)) return STACKS_FOR_ALL[stack]().routes
  return signedInCode.loaded?.SIGNED_IN_STACKS[stack]().routes ?? {}
}
