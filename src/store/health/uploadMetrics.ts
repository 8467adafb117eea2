import type { HealthSourceType } from '../../api/records/health'
import type { AppThunk } from '../createAppAsyncThunk'
import { passGate } from '../dataGate/dataGate'
import { askGate } from '../dataGate/dataGateRules'
import { fetchAndSaveAppleHealthKitMetrics, fetchAndSaveGoogleFitMetrics, type Pull } from './healthOperations'

const PLATFORMS = {
  AppleHealth: { kind: 'appleHealth', upload: fetchAndSaveAppleHealthKitMetrics },
  GoogleFit: { kind: 'googleFit', upload: fetchAndSaveGoogleFitMetrics },
} as const

let latestRun = 0

/**
 * Reads and uploads one metric after the other, until the source is unlinked, the consent is withdrawn or the user
 * leaves. A failed upload does not stop the rest.
 */
export const uploadMetrics =
  (type: HealthSourceType, pulls: Pull[]): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { kind, upload } = PLATFORMS[type]
    const about = { userId: getState().auth.currentUser.id }
    const run = ++latestRun
    // This waits while the consents are unread, and a later return to the app may begin another run meanwhile.
    if (!(await dispatch(passGate(kind, about))) || run !== latestRun) return
    for (const pull of pulls) {
      if (askGate(getState(), kind, about) === 'no') return
      await dispatch(upload(pull))
    }
  }
