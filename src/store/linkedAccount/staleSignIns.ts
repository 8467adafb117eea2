import { guarded } from '../../analytics/crashLog'
import { initiateMicroblink, Microblink } from '../../native/Microblink'
import { isSameAddress } from '../../utils/email'
import { forSameUser } from '../../utils/sameUser'
import type { AppThunk } from '../createAppAsyncThunk'
import { createEmailLink, getLinkedEmailAccounts } from '../emailAccounts/emailAccountsOperations'
import { fresh } from '../freshFetch'
import { removeStaleConnections } from './rover/connections'
import { configureRover } from './rover/roverSession'
import { signInsLeft, signInsRemoved, signOutOf } from './unlinkOperations'

/**
 * Signs both receipt partners out of what nobody present has linked: they store sign-ins per phone, not per user, and
 * would collect the last person's receipts for the next one. What fails is left for the next call. Never rejects.
 */
export const removeStaleSignIns = (): AppThunk<Promise<void>> => async (dispatch) => {
  await Promise.all([
    guarded('removeStaleShops', () => dispatch(removeStaleShops())),
    guarded('removeStaleInboxes', () => dispatch(removeStaleInboxes())),
    guarded('removeStaleConnections', async () => {
      if (await dispatch(configureRover())) await dispatch(removeStaleConnections())
    }),
  ])
}

const removeStaleShops = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const stale = () => {
    const { linkedAccount, staleSignIns } = getState()
    const isUnlinked = (shop: string) => (linkedAccount.linkedRetailers[shop]?.status ?? 'UNLINKED') === 'UNLINKED'
    return staleSignIns.shops.filter(isUnlinked)
  }
  if (stale().length === 0) return
  await initiateMicroblink()
  await dispatch(signOutOf(stale()))
}

/** For a shop that Microblink collects for although its link is gone. */
export const signOutOfUnlinked =
  (shop: string): AppThunk<Promise<void>> =>
  async (dispatch) => {
    dispatch(signInsLeft({ shops: [shop] }))
    await dispatch(removeStaleShops())
  }

/** The inboxes that the server lists for the present user are their own. */
const removeStaleInboxes = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  if (!getState().staleSignIns.inboxes) return
  await forSameUser(initiateMicroblink())
  const newestLink = () =>
    getState().pendingRequests.pendingRequests.find(({ action }) => action === createEmailLink.typePrefix)
  const before = newestLink()
  // An inbox that is being linked now is not on the server's list yet.
  if (before?.isPending) return
  const held = await forSameUser(Microblink.getLinkedEmailAccounts())
  const { linked, hasFailed } = await dispatch(fresh(getLinkedEmailAccounts())).unwrap()
  if (hasFailed) return
  const stale = held.filter(({ email }) => !linked.some((inbox) => isSameAddress(inbox.email, email)))
  await forSameUser(Promise.all(stale.map(({ email }) => Microblink.unlinkEmailAccount(email))))
  // A link that began meanwhile may leave a sign-in behind.
  if (newestLink() === before) dispatch(signInsRemoved({ inboxes: true }))
}

/** For a deleted account, whose person may never sign in here again. Never rejects. */
export const signOutOfInboxes = () =>
  guarded('signOutOfInboxes', async () => {
    await initiateMicroblink()
    const held = await Microblink.getLinkedEmailAccounts()
    await Promise.all(held.map(({ email }) => Microblink.unlinkEmailAccount(email)))
  })
