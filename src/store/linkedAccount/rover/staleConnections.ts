import { Rover, type RoverConnection } from '../../../native/Rover'
import { ROVER_ID_TO_ZUVI_NAME } from '../../../utils/retailers/retailerIds'
import type { AppThunk } from '../../createAppAsyncThunk'
import { signInsLeft, signInsRemoved } from '../unlinkOperations'

/** Removes the accounts that match and that nobody present has linked. Rejects when one of them stays. */
const removeUnlinked =
  (matches: (retailer?: string) => boolean): AppThunk<Promise<void>> =>
  async (_, getState) => {
    const isStale = ({ merchantId }: RoverConnection) => {
      const retailer = ROVER_ID_TO_ZUVI_NAME[merchantId]
      const { status = 'UNLINKED' } = getState().linkedAccount.roverLinkedRetailers[retailer ?? ''] ?? {}
      return status === 'UNLINKED' && matches(retailer)
    }
    const stale = (await Rover.connections()).filter(isStale)
    await Promise.all(stale.map(({ account, merchantId }) => Rover.remove({ account, merchantId })))
  }

/** Rejects until no account is left that belongs to nobody present. */
export const removeStaleConnections = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  if (!getState().staleSignIns.rover) return
  await dispatch(removeUnlinked(() => true))
  dispatch(signInsRemoved({ rover: true }))
}

/** For a shop that Rover has signed in to after its unlink. A removal that fails is made up for. Never rejects. */
export const removeConnectionOf =
  (retailer: string | undefined): AppThunk<Promise<void>> =>
  (dispatch) =>
    dispatch(removeUnlinked((held) => held === retailer)).catch(() => void dispatch(signInsLeft({ rover: true })))
