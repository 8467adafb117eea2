import { analytics, type Properties } from '../../analytics/analytics'
import { logAppsFlyerEvent, logFirebaseEvent } from '../../analytics/partnerEvents'
import { sameUser } from '../../utils/sameUser'
import { saveToUser } from '../auth/saveToUser'
import type { AppThunk } from '../createAppAsyncThunk'
import { addReferralCode } from '../referral/referralOperations'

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
    if (referral.referringUserId && !referral.isAccepted) {
      const { firstName, lastName } = auth.currentUser
      void dispatch(addReferralCode({ referringUserID: referral.referringUserId, firstName, lastName }))
    }
    await dispatch(saveToUser({ hasUserCompletedOnboarding: true }))
  }
