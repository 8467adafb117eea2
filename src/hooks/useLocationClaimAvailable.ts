import { useAppSelector } from '../store/hooks'
import { maySuggestLocationRewards } from '../store/location/locationRules'

/** First: whether location rewards may be suggested after a claim. The other two flags are never set. */
export function useLocationClaimAvailable(hasActivated: boolean): [boolean, boolean, boolean] {
  const maySuggest = useAppSelector((state) => maySuggestLocationRewards(state.location))
  return [maySuggest && !hasActivated, false, false]
}
