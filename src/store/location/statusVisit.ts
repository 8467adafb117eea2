import { analytics } from '../../analytics/analytics'
import { checkLocationRewardsStatus, isLocationEnabled, isPushEnabled } from '../../native/permissionChecks'
import { forSameUser } from '../../utils/sameUser'
import { updateUser } from '../auth/authOperations'
import type { AppThunk } from '../createAppAsyncThunk'
import { hasRead } from '../pendingRequests/pendingRequestsRules'
import { createPolicyAuth, getPolicyAuths } from '../policyAuthorization/policyAuthorizationOperations'
import { hasActivatedLocationRewards } from './locationActivation'
import { hasRefusedLocation } from './locationRules'
import { consentPaused } from './locationSection'
import type { LocationStatus } from './locationStatus'
import { startLocationOffers } from './locationTracking'

export type DetailedStatus = LocationStatus & { hasLocation: boolean; hasPush: boolean }

/** The checks of one visit to the status page. They report each change of the status to the server. */
export function startStatusVisit() {
  let wasActive = false
  let hasEnded = false

  /** The person's own "no" holds. A consent that cannot be read may be one. */
  const mayGrant = (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
    if (getState().location.isConsentPaused) return true
    const consents = await forSameUser(dispatch(getPolicyAuths()).unwrap())
    return !!consents && consents.precise_geo_data !== false
  }

  const postConsent =
    (authorized: boolean): AppThunk<Promise<unknown>> =>
    (dispatch, getState) => {
      const state = getState()
      const hadNoRefusal = hasRead(state, getPolicyAuths) && !hasRefusedLocation(state)
      const posting = dispatch(createPolicyAuth({ policyName: 'precise_geo_data', authorized }))
      if (!authorized && (hadNoRefusal || state.location.isConsentPaused)) dispatch(consentPaused())
      return forSameUser(posting)
    }

  /** Resolves with nothing once location rewards have been turned off. */
  const check = (): AppThunk<Promise<DetailedStatus | undefined>> => async (dispatch, getState) => {
    const before = wasActive
    const isActive = await forSameUser(checkLocationRewardsStatus())
    const hasLocation = await forSameUser(isLocationEnabled())
    const hasPush = await forSameUser(isPushEnabled())
    const hasActivated = await forSameUser(hasActivatedLocationRewards())
    if (hasEnded) return undefined

    if (isActive !== before) {
      void dispatch(updateUser({ hasEnabledLocationServices: hasLocation, hasEnabledNotifications: hasPush }))
      const mayPost = !hasLocation || (hasActivated && (await dispatch(mayGrant())))
      if (mayPost && !hasEnded) await dispatch(postConsent(hasLocation))
      if (hasEnded) return undefined
    }

    wasActive = isActive
    if (!isActive || hasRefusedLocation(getState())) analytics.track('Location Rewards Status Error Shown')
    else if (hasActivated) analytics.track('Location Rewards Status Active Shown')
    if (isActive) void dispatch(startLocationOffers())
    return { isActive, hasActivated, hasLocation, hasPush }
  }

  /** The page stays mounted while it closes, and a late check must not undo the withdrawal. */
  function markTurnedOff() {
    hasEnded = true
  }

  return { check, markTurnedOff }
}
