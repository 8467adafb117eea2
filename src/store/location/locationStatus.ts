import { analytics } from '../../analytics/analytics'
import { guarded } from '../../analytics/crashLog'
import { KeyValueStore } from '../../native/KeyValueStore'
import { checkLocationRewardsStatus } from '../../native/permissionChecks'
import { forSameUser } from '../../utils/sameUser'
import type { AppThunk } from '../createAppAsyncThunk'
import { isTurnedOff } from './locationRules'
import { startLocationOffers, startLocationTracking } from './locationTracking'

/** In the key-value store from the end of the set-up until the user turns location rewards off. Any value counts. */
export const HAS_ACTIVATED_KEY = 'hasActivatedLocationRewards'

export const hasActivatedLocationRewards = async () => (await KeyValueStore.get(HAS_ACTIVATED_KEY)) !== null

/** `isActive`: the permissions are there. `hasActivated` without it is a broken link. */
export type LocationStatus = { isActive: boolean; hasActivated: boolean }

/** Passes on the status, then keeps the location-offers service running or reports the broken link. */
export const checkLocationStatus =
  (onStatus: (status: LocationStatus) => void): AppThunk<Promise<void>> =>
  async (_, getState) => {
    const isActive = await forSameUser(checkLocationRewardsStatus())
    const hasActivated = await forSameUser(hasActivatedLocationRewards())
    onStatus({ isActive, hasActivated })
    const { auth, policyAuthorization } = getState()
    if (isActive && !isTurnedOff(policyAuthorization, hasActivated)) startLocationOffers(auth.currentUser.id)
    if (!isActive && hasActivated) analytics.track('Location Reward Error Shown')
  }

/** Restarts the detection of visits, unless the user has turned location rewards off. Never rejects. */
export const resumeLocationTracking = (): AppThunk<Promise<void>> => (_, getState) =>
  guarded('resumeLocationTracking', async () => {
    const hasActivated = await forSameUser(hasActivatedLocationRewards())
    const { auth, policyAuthorization } = getState()
    if (!isTurnedOff(policyAuthorization, hasActivated)) await startLocationTracking(auth.currentUser.id)
  })
