import { createAction, isAnyOf, type Middleware } from '@reduxjs/toolkit'
import { KeyValueStore } from '../native/KeyValueStore'
import { endUserSession } from '../utils/sameUser'
import { clearUserStore, getCurrentUser, isLeaving } from './auth/authOperations'
import { forgetRetailerSignIns } from './linkedAccount/forgetRetailerSignIns'
import { HAS_ACTIVATED_KEY } from './location/locationActivation'
import { verifyAndLogin } from './phoneVerification/phoneVerificationOperations'
import type { RootState } from './rootReducer'

/** The last user who signed in on this phone. Persisted, and kept when `auth` is cleared. */
export type LastUser = { id: number | null }

export const anotherUserSignedIn = createAction('root/anotherUserSignedIn')

/** The only state kept when the user changes: the session being replaced, the referrer, and the app controls. */
export const keptForAnotherUser = ({ auth, referral, zuvi }: RootState): Partial<RootState> => ({
  auth,
  referral,
  zuvi,
})

const isSigningIn = isAnyOf(verifyAndLogin.fulfilled, getCurrentUser.fulfilled)

/** Ensures that no data of one user reaches the next. */
export const userChangeMiddleware =
  (lastUser: LastUser): Middleware<object, RootState> =>
  (store) =>
  (next) =>
  (action) => {
    // Somebody who was signed out clears the store when they begin to sign in. The links that brought them must stay.
    const { currentUser, jwt } = store.getState().auth
    const isSignedOut = currentUser.id === null && !jwt
    if (isLeaving(action) && !(isSignedOut && clearUserStore.match(action))) endUserSession()

    if (isSigningIn(action) && action.payload.currentUser.id !== lastUser.id) {
      // A stored token on a phone with no last user continues a session; it is not a user change.
      const replacesSomebody = lastUser.id !== null || verifyAndLogin.fulfilled.match(action)
      // Not when a tester impersonates a user: that uses a token, not a code.
      if (lastUser.id !== null && verifyAndLogin.fulfilled.match(action)) forgetRetailerSignIns()
      lastUser.id = action.payload.currentUser.id
      if (replacesSomebody) {
        if (store.getState().auth.currentUser.id !== null) endUserSession()
        store.dispatch(anotherUserSignedIn())
        KeyValueStore.remove(HAS_ACTIVATED_KEY).catch(() => {})
      }
    }
    return next(action)
  }
