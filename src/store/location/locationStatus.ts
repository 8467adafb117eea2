import { analytics } from '../../analytics/analytics'
import { KeyValueStore } from '../../native/KeyValueStore'
import { checkLocationRewardsStatus } from '../../native/permissionChecks'
import { forSameUser } from '../../utils/sameUser'
import { startLocationOffers } from './locationTracking'

/** In the key-value store from the end of the set-up until the user turns location rewards off. Any value counts. */
export const HAS_ACTIVATED_KEY = 'hasActivatedLocationRewards'

export const hasActivatedLocationRewards = async () => (await KeyValueStore.get(HAS_ACTIVATED_KEY)) !== null

/** `isActive`: the permissions are there. `hasActivated` without it is a broken link. */
export type LocationStatus = { isActive: boolean; hasActivated: boolean }

/** Passes on the status, then keeps the location-offers service running or reports the broken link. */
export async function checkLocationStatus(userId: number | null, onStatus: (status: LocationStatus) => void) {
  const isActive = await forSameUser(checkLocationRewardsStatus())
  const hasActivated = await forSameUser(hasActivatedLocationRewards())
  onStatus({ isActive, hasActivated })
  if (isActive) startLocationOffers(userId)
  if (!isActive && hasActivated) analytics.track('Location Reward Error Shown')
}
