import type { AppThunk } from '../../../store/createAppAsyncThunk'
import { getOfferById, getOffers } from '../../../store/offers/offersOperations'
import { endRequestWindow } from '../../../store/pendingRequests/pendingRequestsSection'

/** The offers whose links have been opened since the last return to the app. */
export const openedOffers = new Set<number>()

/**
 * Fetches them at the return, whatever page is in front: a game that was just begun belongs in "My Games". The next
 * page with a list reads all offers again, since a goal can extend the streak, unlock games and finish an offer.
 */
export const refreshOpenedOffers = (): AppThunk => (dispatch) => {
  if (openedOffers.size > 0) dispatch(endRequestWindow(getOffers.typePrefix))
  for (const id of openedOffers) void dispatch(getOfferById({ id }))
  openedOffers.clear()
}
