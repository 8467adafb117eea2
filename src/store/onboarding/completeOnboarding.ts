import { analytics, type Properties } from '../../analytics/analytics'
import { logAppsFlyerEvent, logFirebaseEvent } from '../../analytics/partnerEvents'
import { sameUser } from '../../utils/sameUser'
import { saveToUser } from '../auth/saveToUser'
import type { AppThunk } from '../createAppAsyncThunk'
import { addAwaitedCode, addReferralCode } from '../referral/referralOperations'

/**
 * Ends onboarding: the root shows the app once the user record is updated. Never rejects; a failed update shows an
 * error, and the page may retry.
 */
export const completeOnboarding =
  (properties?: Properties): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const same = sameUser()
    await logAppsFlyerEvent('CompleteOnboarding')
    await logFirebaseEvent('CompleteOnboarding')
    if (!same()) return

    if (properties) analytics.trackWithProperties('Complete Onboarding', properties)
    else analytics.track('Complete Onboarding')

    const { referral, auth } = getState()
    const { referringUserId, awaitedCode, isAccepted } = referral
    if (referringUserId && !isAccepted) {
      const { firstName, lastName } = auth.currentUser
      void dispatch(addReferralCode({ referringUserID: referringUserId, firstName, lastName }))
    } else if (awaitedCode && !isAccepted) {
      void dispatch(addAwaitedCode(awaitedCode))
    }
    await dispatch(saveToUser({ hasUserCompletedOnboarding: true }))
  }
