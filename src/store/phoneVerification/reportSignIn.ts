import { analytics } from '../../analytics/analytics'
import { guarded } from '../../analytics/crashLog'
import { logFirebaseEvent } from '../../analytics/partnerEvents'
import type { User } from '../../api/records/user'
import { AppsFlyer } from '../../native/AppsFlyer'
import { CrashLog } from '../../native/CrashLog'
import { storeADID } from '../auth/deviceOperations'
import type { AppThunk } from '../createAppAsyncThunk'

const WHERE = 'Phone Verification Analytics'

/** The code is consumed by now, so no partner is awaited and none can fail the sign-in. */
export const reportSignIn =
  (user: User, { isNewAccount }: { isNewAccount: boolean }): AppThunk =>
  (dispatch) => {
    const userId = String(user.id)
    void guarded(WHERE, () => CrashLog.setUserId(userId))
    void guarded(WHERE, () => {
      analytics.track('Phone Verification Successful')
      void logFirebaseEvent('PhoneVerificationSuccessful')
      AppsFlyer.setCustomerUserId(userId)
      if (isNewAccount) {
        void logFirebaseEvent('SignUp')
        analytics.track('Successful User Sign Up')
      } else {
        analytics.identify(user)
        AppsFlyer.setCustomerUserId(userId)
        void logFirebaseEvent('Login')
        analytics.track('Login')
      }
      return dispatch(storeADID())
    })
  }
