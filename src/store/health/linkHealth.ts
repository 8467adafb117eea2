import type { HealthSourceType } from '../../api/records/health'
import { SECOND } from '../../utils/time'
import { waitAtMost } from '../../utils/timeouts'
import type { AppThunk } from '../createAppAsyncThunk'
import { areConsentsKnown } from '../dataGate/dataGateRules'
import { hasRead } from '../pendingRequests/pendingRequestsRules'
import { getPolicyAuths } from '../policyAuthorization/policyAuthorizationOperations'
import type { RootState } from '../rootReducer'
import { isOutcomeOpen } from '../sendOnce'
import { getRequiredPermissionsForGoogleFit, getRequiredPermissionsForHealthkit } from './healthAccessOperations'
import {
  followHealthLink,
  getHealthSources,
  linkChangesEnded,
  saveAppleHealthKitConnection,
  saveGoogleFitConnection,
} from './healthOperations'
import { getPermissionsForExperimentCohort, GOOGLE_FIT_PERMISSIONS } from './healthPermissions'
import { isFirstLink, supportedMetrics } from './healthRules'
import { uploadMetrics } from './uploadMetrics'

/** Whether a link pays the bonus. Until the sources have been read, there may be an earlier one. */
export const paysLinkBonus = (state: RootState, type: HealthSourceType) =>
  hasRead(state, getHealthSources) && isFirstLink(state.health.sources, type)

const LONGEST_WAIT = 5 * SECOND

const SAVE = { AppleHealth: saveAppleHealthKitConnection, GoogleFit: saveGoogleFitConnection }

/** "ended": the user has left, or has unlinked the platform meanwhile. */
type LinkOutcome = 'linked' | 'noConsent' | 'noAccess' | 'notSaved' | 'open' | 'ended'

/**
 * Asks for access, saves the link, and uploads each metric in turn. A slow upload does not hold it up, and a failed one
 * does not fail it: the daily sync sends that metric again.
 */
export const linkHealth =
  (type: HealthSourceType, healthKitCohort: string): AppThunk<Promise<LinkOutcome>> =>
  async (dispatch, getState) => {
    const save = SAVE[type]
    const isWanted = followHealthLink()
    // Who was never asked may link, but not who may have refused on another phone.
    const hasConsent = () => getState().policyAuthorization.anonymous_research ?? areConsentsKnown(getState())

    // An unlink that is still being sent would end the access that is asked for here.
    await linkChangesEnded()
    // A repair or a deep link does not pass the start page, which asks for the consent.
    if (!hasConsent()) await dispatch(getPolicyAuths())
    if (!isWanted()) return 'ended'
    if (!hasConsent()) return 'noConsent'

    const { payload: granted } = await (type === 'AppleHealth'
      ? dispatch(getRequiredPermissionsForHealthkit(getPermissionsForExperimentCohort(healthKitCohort)))
      : dispatch(getRequiredPermissionsForGoogleFit(GOOGLE_FIT_PERMISSIONS)))
    if (!isWanted()) return 'ended'
    if (!granted?.length) return 'noAccess'

    const saved = await dispatch(save())
    if (!isWanted()) return 'ended'
    if (!save.fulfilled.match(saved)) return isOutcomeOpen(saved.error) ? 'open' : 'notSaved'

    const pulls = supportedMetrics(saved.payload).map((healthMetric) => ({
      healthMetric,
      isHistoricalPull: !healthMetric.historicalPullComplete,
    }))
    const uploads = dispatch(uploadMetrics(type, pulls, { isNewLink: true }))
    // The link is made. On a slow line the uploads take half a minute, and until the consents are read they wait.
    if (hasRead(getState(), getPolicyAuths)) await waitAtMost(LONGEST_WAIT, uploads)
    if (!isWanted()) return 'ended'
    return 'linked'
  }
