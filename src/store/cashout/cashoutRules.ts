import { answerOf, wasRefused } from '../../api/ApiError'
import { EXISTING_PENDING_REVIEW, type FacetecCheckResult } from '../../api/records/cashout'
import type { RootState } from '../rootReducer'

export const reachesMinimum = ({ auth, cashout }: RootState) => auth.currentUser.points >= cashout.cashoutLimit

/** The server has not paid: its status says so, or it names the review that stands in the way. */
export const wasPayoutRefused = (failure: unknown) =>
  wasRefused(failure) || answerOf(failure)?.data.errorMsg === EXISTING_PENDING_REVIEW

/** A final answer to a scan that was not processed, with neither a review nor a link: nothing says that it paid. */
export const isUnclearVerdict = ({ shouldRetryFacetec, wasProcessed, isInCashoutReview, link }: FacetecCheckResult) =>
  !shouldRetryFacetec && !wasProcessed && !isInCashoutReview && !link
