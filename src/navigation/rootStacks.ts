import { Device } from '../native/Device'
import type { RootState } from '../store/rootReducer'
import { onDemand } from '../utils/onDemand'
import { chooseRootStack, isSignedInStack } from './rootStackRules'
import type { AnyRoutes } from './routeTable'
import { LoadingAccountStack, MaintenanceStack, UpdateStack } from './stacks/gates'
import { LaunchStack } from './stacks/launch'

// Functions, so that a stack's modules run only when it is shown. No two root stacks, including those of `SignedIn`,
// may share a route name: that route would stay open when the root stack changes.
export const STACKS_FOR_ALL = {
  maintenance: () => MaintenanceStack,
  update: () => UpdateStack,
  loadingAccount: () => LoadingAccountStack,
  launch: () => LaunchStack,
}

/** The other three stacks with Home, and the libraries for gestures, sheets, drawer and tabs: half of all code. */
export const signedInCode = onDemand(() => import('./SignedIn'))

export const selectRootStack = (state: RootState) => chooseRootStack(state, Device.appVersion)

/** The routes of the selected root stack. Undefined while its code is loading. */
export function selectRootRoutes(state: RootState): AnyRoutes {
  const stack = selectRootStack(state)
  if (!isSignedInStack(stack)) return STACKS_FOR_ALL[stack]().routes
  return signedInCode.loaded?.SIGNED_IN_STACKS[stack]().routes ?? {}
}
