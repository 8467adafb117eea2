import { analytics } from '../../analytics/analytics'
import { checkLocationRewardsStatus, isLocationEnabled, isPushEnabled } from '../../native/permissionChecks'
import { forSameUser } from '../../utils/sameUser'
import { updateUser } from '../auth/authOperations'
import type { AppThunk } from '../createAppAsyncThunk'
import { createPolicyAuth, getPolicyAuths } from '../policyAuthorization/policyAuthorizationOperations'
import { hasActivatedLocationRewards } from './locationActivation'
import type { LocationStatus } from './locationStatus'
import { startLocationOffers } from './locationTracking'

export type DetailedStatus = LocationStatus & { hasLocation: boolean; hasPush: boolean }

/** The checks of one visit to the status page. They report each change of the status to the server. */
export function startStatusVisit() {
  let wasActive = false
  let hasSeenLocationOff = false
  let hasEnded = false

  /** Only switching location on during this visit grants a consent that was withdrawn, or that cannot be read. */
  const mayGrant = (): AppThunk<Promise<boolean>> => async (dispatch) => {
    if (hasSeenLocationOff) return true
    const consents = await forSameUser(dispatch(getPolicyAuths()).unwrap())
    return !!consents && consents.precise_geo_data !== false
  }

  /** Resolves with nothing once location rewards have been turned off. */
  const check = (): AppThunk<Promise<DetailedStatus | undefined>> => async (dispatch) => {
    const before = wasActive
    const isActive = await forSameUser(checkLocationRewardsStatus())
    const hasLocation = await forSameUser(isLocationEnabled())
    const hasPush = await forSameUser(isPushEnabled())
    const hasActivated = await forSameUser(hasActivatedLocationRewards())
    if (hasEnded) return undefined
    if (!hasLocation) hasSeenLocationOff = true

    if (isActive !== before) {
      void dispatch(updateUser({ hasEnabledLocationServices: hasLocation, hasEnabledNotifications: hasPush }))
      const mayPost = !hasLocation || (hasActivated && (await dispatch(mayGrant())))
      if (mayPost && !hasEnded)
        await forSameUser(dispatch(createPolicyAuth({ policyName: 'precise_geo_data', authorized: hasLocation })))
      if (hasEnded) return undefined
    }

    wasActive = isActive
    analytics.track(isActive ? 'Location Rewards Status Active Shown' : 'Location Rewards Status Error Shown')
    if (isActive) void dispatch(startLocationOffers())
    return { isActive, hasActivated, hasLocation, hasPush }
  }

  /** The page stays mounted while it closes, and a late check must not undo the withdrawal. */
  function markTurnedOff() {
    hasEnded = true
  }

  return { check, markTurnedOff }
}
