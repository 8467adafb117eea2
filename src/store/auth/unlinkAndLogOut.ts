import { SECOND } from '../../utils/time'
import { waitAtMost } from '../../utils/timeouts'
import type { AppThunk } from '../createAppAsyncThunk'
import { unlinkAll } from '../linkedAccount/unlinkOperations'
import { postOpenRefusals } from '../policyAuthorization/policyAuthorizationOperations'
import { logout } from './authOperations'
import { finishLogOut } from './finishLogOut'

const LONGEST_WAIT = 5 * SECOND

/**
 * A log-out by the user: signs both receipt partners out of their retailers, tries once more to post what was refused,
 * and ends the session. Until this person returns, nobody else could tell the server.
 */
export const unlinkAndLogOut =
  (logOutOfRover: () => Promise<void>): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    void dispatch(unlinkAll({ userId: getState().auth.currentUser.id ?? 0 }))
    await waitAtMost(LONGEST_WAIT, Promise.all([logOutOfRover(), dispatch(postOpenRefusals())]))
    await dispatch(logout({ isUserInitiated: true }))
    await finishLogOut()
  }
