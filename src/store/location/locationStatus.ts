import { analytics } from '../../analytics/analytics'
import { checkLocationRewardsStatus } from '../../native/permissionChecks'
import { forSameUser } from '../../utils/sameUser'
import type { AppThunk } from '../createAppAsyncThunk'
import { hasActivatedLocationRewards } from './locationActivation'
import { startLocationOffers } from './locationTracking'

/** `isActive`: the permissions are there. `hasActivated` without it is a broken link. */
export type LocationStatus = { isActive: boolean; hasActivated: boolean }

/** Passes on the status, then keeps the location-offers service running or reports the broken link. */
export const checkLocationStatus =
  (onStatus: (status: LocationStatus) => void): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const isActive = await forSameUser(checkLocationRewardsStatus())
    const hasActivated = await forSameUser(hasActivatedLocationRewards())
    onStatus({ isActive, hasActivated })
    if (isActive) void dispatch(startLocationOffers())
    if (!isActive && hasActivated) analytics.track('Location Reward Error Shown')
  }
