import { analytics } from '../../../analytics/analytics'
import { Tracking } from '../../../native/Tracking'
import type { AppThunk } from '../../../store/createAppAsyncThunk'
import { recordConsents } from '../../../store/policyAuthorization/policyAuthorizationOperations'
import { forSameUser } from '../../../utils/sameUser'

/** Only a refusal given just now withdraws consents: after an earlier one the user may have granted them again. */
export const askAttPermission = (): AppThunk<Promise<void>> => async (dispatch) => {
  const before = await forSameUser(Tracking.trackingStatus())
  const permission = await forSameUser(Tracking.requestTracking())
  if (before === 'denied' && permission === 'blocked') {
    await dispatch(
      recordConsents([
        { policyName: 'personalized_ads', authorized: false },
        { policyName: 'precise_geo_data', authorized: false },
      ]),
    )
  }
  analytics.trackWithProperties('ATT Permission Status', { permission })
}
