import { createAction } from '@reduxjs/toolkit'
import { sameUser } from '../../../utils/sameUser'
import type { AppThunk } from '../../createAppAsyncThunk'
import { isAwaitingSignIn, statusBeforeLogin } from '../linkedRetailer'
import { countSignIn, signInsLeft, signOutOf } from '../unlinkOperations'

/** The sign-in has worked. What Microblink delivers for the retailer from now on is the present user's. */
export const signedIn = createAction<{ retailer: string; loginId: string }>('microblink/signedIn')

/** For a sign-in that worked, but that no link needs: Microblink keeps it, and would collect with it. */
export const dropSignIn =
  (retailer: string): AppThunk<Promise<void>> =>
  (dispatch) => {
    dispatch(signInsLeft({ shops: [retailer] }))
    return dispatch(signOutOf([retailer]))
  }

/** After a login or an unlink at Rover: a shop that came from Microblink went on earning there until now. */
export const leaveMicroblink =
  (retailer: string): AppThunk =>
  (dispatch, getState) => {
    const status = statusBeforeLogin(getState().linkedAccount.linkedRetailers[retailer]) ?? 'UNLINKED'
    if (status !== 'UNLINKED') void dispatch(dropSignIn(retailer))
  }

const NOT_WANTED = 'The user has left or has unlinked the shop'

export class LastSignInError extends Error {
  constructor() {
    super('The last sign-in is still there')
  }
}

type SignIn = { retailer: string; loginId: string; isWanted: () => boolean; signIn: () => Promise<unknown> }

/**
 * Signs in to a shop at Microblink, which holds one sign-in for each. So the last person's must be gone before, and one
 * that works only after its user has left or has unlinked the shop is dropped at once.
 */
export const signInTo =
  ({ retailer, loginId, isWanted, signIn }: SignIn): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const same = sameUser()
    const record = () => getState().linkedAccount.linkedRetailers[retailer]
    // A repair signs in to a shop that is this user's already.
    const mayHoldLast = () => getState().staleSignIns.shops.includes(retailer) && isAwaitingSignIn(record())
    if (mayHoldLast()) await dispatch(signOutOf([retailer]))
    if (!isWanted()) throw new Error(NOT_WANTED)
    if (mayHoldLast() && getState().staleSignIns.signedInTo.includes(retailer)) throw new LastSignInError()
    await signIn()
    countSignIn(retailer)
    if (isWanted()) return void dispatch(signedIn({ retailer, loginId }))

    const { status = 'UNLINKED' } = record() ?? {}
    if (!same() || status === 'UNLINKED') await dispatch(dropSignIn(retailer))
    throw new Error(NOT_WANTED)
  }
