import type { HealthSourceType } from '../../api/records/health'
import { sameUser } from '../../utils/sameUser'
import type { AppThunk } from '../createAppAsyncThunk'
import { getRequiredPermissionsForGoogleFit, getRequiredPermissionsForHealthkit } from './healthAccessOperations'
import {
  fetchAndSaveAppleHealthKitMetrics,
  fetchAndSaveGoogleFitMetrics,
  saveAppleHealthKitConnection,
  saveGoogleFitConnection,
} from './healthOperations'
import { getPermissionsForExperimentCohort, GOOGLE_FIT_PERMISSIONS } from './healthPermissions'
import { supportedMetrics } from './healthRules'

const OPERATIONS = {
  AppleHealth: { save: saveAppleHealthKitConnection, upload: fetchAndSaveAppleHealthKitMetrics },
  GoogleFit: { save: saveGoogleFitConnection, upload: fetchAndSaveGoogleFitMetrics },
}

type LinkOutcome = 'linked' | 'noAccess' | 'notSaved' | 'userLeft'

/**
 * Asks for access, saves the link, and uploads each metric in turn. A failed upload does not fail the link: the daily
 * sync sends that metric again.
 */
export const linkHealth =
  (type: HealthSourceType, healthKitCohort: string): AppThunk<Promise<LinkOutcome>> =>
  async (dispatch) => {
    const { save, upload } = OPERATIONS[type]
    const same = sameUser()

    const { payload: granted } = await (type === 'AppleHealth'
      ? dispatch(getRequiredPermissionsForHealthkit(getPermissionsForExperimentCohort(healthKitCohort)))
      : dispatch(getRequiredPermissionsForGoogleFit(GOOGLE_FIT_PERMISSIONS)))
    if (!same()) return 'userLeft'
    if (!granted?.length) return 'noAccess'

    const saved = await dispatch(save())
    if (!same()) return 'userLeft'
    if (!save.fulfilled.match(saved)) return 'notSaved'

    for (const healthMetric of supportedMetrics(saved.payload)) {
      await dispatch(upload({ healthMetric, isHistoricalPull: !healthMetric.historicalPullComplete }))
      if (!same()) return 'userLeft'
    }
    return 'linked'
  }
