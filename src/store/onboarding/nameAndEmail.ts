import { analytics } from '../../analytics/analytics'
import { guarded } from '../../analytics/crashLog'
import { logFirebaseEvent } from '../../analytics/partnerEvents'
import type { UserUpdate } from '../../api/records/user'
import { FirebaseAnalytics } from '../../native/FirebaseAnalytics'
import { Tracking } from '../../native/Tracking'
import { os } from '../../utils/platform'
import { sameUser } from '../../utils/sameUser'
import { SECOND } from '../../utils/time'
import { waitAtMost } from '../../utils/timeouts'
import { storeADID } from '../auth/deviceOperations'
import { saveEmail } from '../auth/saveToUser'
import type { AppThunk } from '../createAppAsyncThunk'
import { emailError } from '../modal/modalSection'

const EMAIL_IN_USE = 'This email is already in use. Please contact support for assistance accessing your account.'

/** Returns whether they were saved, and shows an error if not. */
export const saveNameAndEmail =
  (fields: UserUpdate): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const outcome = await dispatch(saveEmail(fields))
    if (outcome === 'inUse') {
      analytics.track('[Onboarding] Duplicate Email Error')
      dispatch(emailError(EMAIL_IN_USE))
    }
    if (outcome !== 'saved') return false
    if (!getState().referral.referringUserId) analytics.track('Sign Up Without Referral')
    analytics.track('[Onboarding] Submit Name and Email')
    return true
  }

/**
 * Reports the new user to the advertising partners. iOS prompts for tracking first, because the answer decides the id.
 * Never rejects.
 */
export const reportNameSubmitted =
  (email: string): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const same = sameUser()
    await logFirebaseEvent('SubmitName')
    if (os === 'ios' && same()) {
      void guarded('measureConversion', () => FirebaseAnalytics.measureConversion(email))
      try {
        await Tracking.requestTracking()
      } catch {
        analytics.track('Onboarding Requst App Tracking Transparency Failed')
      }
    }
    if (same()) await waitAtMost(3 * SECOND, dispatch(storeADID()))
  }
