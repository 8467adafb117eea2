import { SECOND } from '../../utils/time'
import { waitAtMost } from '../../utils/timeouts'
import type { AppThunk } from '../createAppAsyncThunk'
import { unlinkAll } from '../linkedAccount/unlinkOperations'
import { logout } from './authOperations'

const ROVER_TIMEOUT = 5 * SECOND

/** A log-out by the user: signs both receipt partners out of their retailers, then ends the session. */
export const unlinkAndLogOut =
  (logOutOfRover: () => Promise<void>): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    void dispatch(unlinkAll({ userId: getState().auth.currentUser.id ?? 0 }))
    await waitAtMost(ROVER_TIMEOUT, logOutOfRover())
    await dispatch(logout({ isUserInitiated: true }))
  }
