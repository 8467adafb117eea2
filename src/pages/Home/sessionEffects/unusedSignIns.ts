import { initiateMicroblink, Microblink } from '../../../native/Microblink'
import type { AppThunk } from '../../../store/createAppAsyncThunk'
import { unusedSignInDropped } from '../../../store/linkedAccount/linkedAccountSection'
import { getRetailerId } from '../../../utils/retailers/retailerIds'
import { forSameUser } from '../../../utils/sameUser'

/** Signs Microblink out of shops whose first link ended with the app. It would go on collecting for them unseen. */
export const dropUnusedSignIns = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const retailers = () => getState().linkedAccount.linkedRetailers
  const unused = () =>
    Object.entries(retailers()).filter(([, record]) => record?.mayHaveUnusedSignIn && record.status === 'UNLINKED')
  if (unused().length === 0) return

  await forSameUser(initiateMicroblink())
  const drops = unused().map(async ([retailer]) => {
    await forSameUser(Microblink.unlinkRetailer(retailer, getRetailerId(retailer)))
    dispatch(unusedSignInDropped({ retailer }))
  })
  await Promise.all(drops)
}
