import type { HealthSourceType } from '../../api/records/health'
import type { AppThunk } from '../createAppAsyncThunk'
import { askGate } from '../dataGate/dataGateRules'
import { fetchAndSaveAppleHealthKitMetrics, fetchAndSaveGoogleFitMetrics, type Pull } from './healthOperations'

const PLATFORMS = {
  AppleHealth: { kind: 'appleHealth', upload: fetchAndSaveAppleHealthKitMetrics },
  GoogleFit: { kind: 'googleFit', upload: fetchAndSaveGoogleFitMetrics },
} as const

/**
 * Reads and uploads one metric after the other, until the source is unlinked, the consent is withdrawn or the user
 * leaves. A failed upload does not stop the rest.
 */
export const uploadMetrics =
  (type: HealthSourceType, pulls: Pull[]): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { kind, upload } = PLATFORMS[type]
    const about = { userId: getState().auth.currentUser.id }
    for (const pull of pulls) {
      if (askGate(getState(), kind, about) === 'no') return
      await dispatch(upload(pull))
    }
  }
