import type { FacetecCheckResult } from '../../api/records/cashout'
import type { RootState } from '../rootReducer'

export const reachesMinimum = ({ auth, cashout }: RootState) => auth.currentUser.points >= cashout.cashoutLimit

/** A final answer to a scan that was not processed, with neither a review nor a link: nothing says that it paid. */
export const isUnclearVerdict = ({ shouldRetryFacetec, wasProcessed, isInCashoutReview, link }: FacetecCheckResult) =>
  !shouldRetryFacetec && !wasProcessed && !isInCashoutReview && !link
