import { getLocationRewardsPoints } from '../../native/permissionChecks'
import { useAppSelector } from '../../store/hooks'

/** The points that the signed-in user gets for one location reward. */
export const useRewardPoints = () => useAppSelector((state) => getLocationRewardsPoints(state.auth.currentUser))
