import { createAction, isAnyOf, type Middleware } from '@reduxjs/toolkit'
import { KeyValueStore } from '../native/KeyValueStore'
import { endUserSession } from '../utils/sameUser'
import { getCurrentUser, isLeaving } from './auth/authOperations'
import { forgetRetailerSignIns } from './linkedAccount/forgetRetailerSignIns'
import { HAS_ACTIVATED_KEY } from './location/locationStatus'
import { verifyAndLogin } from './phoneVerification/phoneVerificationOperations'
import type { RootState } from './rootReducer'

/** Who signed in last on this phone. It outlives `auth`, in the stored copy. */
export type LastUser = { id: number | null }

export const anotherUserSignedIn = createAction('root/anotherUserSignedIn')

/** All that the next person finds: the session being replaced, who invited them, and the app controls. */
export const keptForAnotherUser = ({ auth, referral, zuvi }: RootState): Partial<RootState> => ({
  auth,
  referral,
  zuvi,
})

const isSigningIn = isAnyOf(verifyAndLogin.fulfilled, getCurrentUser.fulfilled)

/** Sees to it that nothing of one user reaches the next. */
export const userChangeMiddleware =
  (lastUser: LastUser): Middleware<object, RootState> =>
  (store) =>
  (next) =>
  (action) => {
    if (isLeaving(action)) endUserSession()

    if (isSigningIn(action) && action.payload.currentUser.id !== lastUser.id) {
      // A stored token on a phone that remembers nobody continues a session; it replaces no one.
      const replacesSomebody = lastUser.id !== null || verifyAndLogin.fulfilled.match(action)
      // Not for a tester who acts as somebody else: that takes a token, not a code.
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
