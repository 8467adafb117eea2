import type { AppThunk } from '../../../store/createAppAsyncThunk'
import { getOfferById } from '../../../store/offers/offersOperations'

/** The offers whose links have been opened since the last return to the app. */
export const openedOffers = new Set<number>()

/** Fetches them at the return, whatever page is in front: a game that was just begun belongs in "My Games". */
export const refreshOpenedOffers = (): AppThunk => (dispatch) => {
  for (const id of openedOffers) void dispatch(getOfferById({ id }))
  openedOffers.clear()
}
