import { createAction, isAnyOf, type Middleware } from '@reduxjs/toolkit'
import { guarded } from '../analytics/crashLog'
import { GoogleFit } from '../native/GoogleFit'
import { WebCookies } from '../native/WebCookies'
import { os } from '../utils/platform'
import { endUserSession } from '../utils/sameUser'
import { clearUserStore, deleteAccount, getCurrentUser, isLeaving } from './auth/authOperations'
import { deleteNote } from './cashout/payoutNote'
import type { AppDispatch } from './createAppAsyncThunk'
import { removeStaleSignIns } from './linkedAccount/staleSignIns'
import { signInsForNextPerson } from './linkedAccount/staleSignInsSection'
import { removeActivation } from './location/locationActivation'
import { verifyAndLogin } from './phoneVerification/phoneVerificationOperations'
import type { RootState } from './rootReducer'

/** The last user who signed in on this phone. Persisted, and kept when `auth` is cleared. */
export type LastUser = { id: number | null }

/** In place of the id of somebody who has deleted their account: whoever comes next is still not the first user here. */
const DELETED_USER = 0

/** With the id of the last user, if there was one. */
export const anotherUserSignedIn = createAction<number | null>('root/anotherUserSignedIn')

/**
 * The only state kept when the user changes: the session being replaced, the referrer, the app controls, what each
 * person has refused or is still owed, and which shops a partner may still be signed in to.
 */
export const keptForAnotherUser = (state: RootState): Partial<RootState> => {
  const { auth, referral, refusals, owed, zuvi, staleSignIns } = state
  return { auth, referral, refusals, owed, zuvi, staleSignIns: signInsForNextPerson(staleSignIns) }
}

const isSigningIn = isAnyOf(verifyAndLogin.fulfilled, getCurrentUser.fulfilled)

/** Ensures that no data of one user reaches the next. */
export const userChangeMiddleware =
  (lastUser: LastUser): Middleware<object, RootState, AppDispatch> =>
  (store) =>
  (next) =>
  (action) => {
    // Somebody who was signed out clears the store when they begin to sign in. The links that brought them must stay.
    const { currentUser, jwt } = store.getState().auth
    const isSignedOut = currentUser.id === null && !jwt
    if (isLeaving(action) && !(isSignedOut && clearUserStore.match(action))) endUserSession()

    if (deleteAccount.fulfilled.match(action)) {
      lastUser.id = DELETED_USER
      store.dispatch(deleteNote())
      removeActivation().catch(() => {})
    }

    if (isSigningIn(action) && action.payload.currentUser.id !== lastUser.id) {
      // A stored token on a phone with no last user continues a session; it is not a user change.
      const lastId = lastUser.id
      const replacesSomebody = lastId !== null || verifyAndLogin.fulfilled.match(action)
      lastUser.id = action.payload.currentUser.id
      if (replacesSomebody) {
        if (store.getState().auth.currentUser.id !== null) endUserSession()
        store.dispatch(anotherUserSignedIn(lastId))
        removeActivation().catch(() => {})
        void guarded('clearWebCookies', () => WebCookies.clear())
        // Otherwise the last person's activity would go up as the next one's.
        if (os === 'android') void guarded('disconnectGoogleFit', () => GoogleFit.disconnect())
        const result = next(action)
        void store.dispatch(removeStaleSignIns())
        return result
      }
    }
    return next(action)
  }
