import { analytics, type Properties } from '../../analytics/analytics'
import { logAppsFlyerEvent, logFirebaseEvent } from '../../analytics/partnerEvents'
import { sameUser } from '../../utils/sameUser'
import { updateUser } from '../auth/authOperations'
import type { AppThunk } from '../createAppAsyncThunk'
import { addReferralCode } from '../referral/referralOperations'

/**
 * Ends onboarding: once the user's record says so, the root shows the app. Never rejects; after a failed update the
 * page simply stays, and may run this again.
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
    if (referral.referringUserId) {
      const { firstName, lastName } = auth.currentUser
      void dispatch(addReferralCode({ referringUserID: referral.referringUserId, firstName, lastName }))
    }
    await dispatch(updateUser({ hasUserCompletedOnboarding: true }))
  }
