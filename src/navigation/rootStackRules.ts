import type { RootState } from '../store/rootReducer'
import { versionCompare } from '../utils/versionCompare'

export type SignedInStackName = 'webToAppOnboarding' | 'onboarding' | 'app'
type RootStackName = 'maintenance' | 'update' | 'launch' | 'loadingAccount' | SignedInStackName

/** Exactly one root stack shows: the first that applies. */
export function chooseRootStack({ zuvi, auth }: Pick<RootState, 'zuvi' | 'auth'>, appVersion: string): RootStackName {
  const { appMaintenanceEnabled, minAppVersion } = zuvi.controls
  if (appMaintenanceEnabled) return 'maintenance'
  if (minAppVersion && versionCompare(appVersion, minAppVersion) === -1) return 'update'
  // Without the user's record a member would be taken for a visitor, or for a newcomer.
  if (auth.currentUser.id === null && (auth.isLoggedIn || auth.jwt || auth.refreshToken)) return 'loadingAccount'
  if (!auth.isLoggedIn) return 'launch'
  if (auth.currentUser.hasUserCompletedOnboarding) return 'app'
  return auth.currentUser.signupCompleteSource === 'webToApp' ? 'webToAppOnboarding' : 'onboarding'
}

export const isGate = (stack: RootStackName) => stack === 'maintenance' || stack === 'update'

export const isSignedInStack = (stack: RootStackName): stack is SignedInStackName =>
  stack !== 'launch' && stack !== 'loadingAccount' && !isGate(stack)
