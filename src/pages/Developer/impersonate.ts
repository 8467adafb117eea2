import { writeToken } from '../../api/tokens'
import { getCurrentUser, logout } from '../../store/auth/authOperations'
import { getCashbackOffers } from '../../store/cashback/cashbackOperations'
import type { AppThunk } from '../../store/createAppAsyncThunk'
import { getOffers } from '../../store/offers/offersOperations'
import { getPolicyAuths } from '../../store/policyAuthorization/policyAuthorizationOperations'
import { getShouldShowAppReview, getTasks } from '../../store/task/taskOperations'
import { theme } from '../../theme/theme'
import { showFlash } from '../../utils/flash'
import { sameUser } from '../../utils/sameUser'
import { SECOND } from '../../utils/time'

/** Acts as the holder of an access token, until a log-out or the next refresh of the tester's own session. */
export const impersonate =
  (token: string): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const same = sameUser()
    try {
      await writeToken('jwt', token)
      const { currentUser } = await dispatch(getCurrentUser()).unwrap()
      showFlash({
        message: `Impersonating ${currentUser.id}`,
        backgroundColor: theme.ZUVI_PURPLE,
        duration: 10 * SECOND,
      })
    } catch {
      if (same()) await dispatch(logout({ isUserInitiated: true }))
      return
    }
    // Only after the user change, which resets every section and aborts running requests.
    void dispatch(getTasks())
    void dispatch(getShouldShowAppReview())
    void dispatch(getCashbackOffers())
    void dispatch(getOffers())
    void dispatch(getPolicyAuths())
  }
