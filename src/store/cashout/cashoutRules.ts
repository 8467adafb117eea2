import type { FacetecCheckResult } from '../../api/records/cashout'
import type { RootState } from '../rootReducer'

/** The points that a cash-out would pay now: the cash-out service's figure while it is fresh, else the user's own. */
export const cashoutAmount = ({ cashout, auth }: RootState) =>
  cashout.isBalanceCurrent ? cashout.points : auth.currentUser.points

export const reachesMinimum = (state: RootState) => cashoutAmount(state) >= state.cashout.cashoutLimit

/** A final answer to a scan that was not processed, with neither a review nor a link: nothing says that it paid. */
export const isUnclearVerdict = ({ shouldRetryFacetec, wasProcessed, isInCashoutReview, link }: FacetecCheckResult) =>
  !shouldRetryFacetec && !wasProcessed && !isInCashoutReview && !link
