import { useAppSelector } from '../../store/hooks'
import { maySuggestLocationRewards } from '../../store/location/locationRules'

/** Whether location rewards may be suggested after a claim. */
export const useLocationClaimAvailable = () => useAppSelector((state) => maySuggestLocationRewards(state.location))
