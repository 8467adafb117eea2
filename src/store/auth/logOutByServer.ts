import type { AppThunk } from '../createAppAsyncThunk'
import { showError } from '../modal/modalSection'
import { logout } from './authOperations'

const SIGNED_OUT = 'You have been signed out. Please sign in again.'

/** The server accepts the session no longer: signs the user out, and tells them. */
export const logOutByServer = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const { isLoggedIn, isLeaving } = getState().auth
  // A log-out or a deletion signs out by itself, and a log-out before would cut off its answer.
  if (isLeaving) return
  await dispatch(logout({ isUserInitiated: false }))
  // Only after the log-out, which closes every dialog.
  if (isLoggedIn) dispatch(showError(SIGNED_OUT))
}
