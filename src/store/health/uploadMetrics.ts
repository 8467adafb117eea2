import type { HealthSourceType } from '../../api/records/health'
import type { AppThunk } from '../createAppAsyncThunk'
import { passGate } from '../dataGate/dataGate'
import { askGate } from '../dataGate/dataGateRules'
import { fetchAndSaveAppleHealthKitMetrics, fetchAndSaveGoogleFitMetrics, type Pull } from './healthOperations'

const PLATFORMS = {
  AppleHealth: { kind: 'appleHealth', upload: fetchAndSaveAppleHealthKitMetrics },
  GoogleFit: { kind: 'googleFit', upload: fetchAndSaveGoogleFitMetrics },
} as const

type Run = { isNewLink?: boolean }

/** It waits while the consents are unread, which may take until a later return to the app begins another run. */
let waitingRun: Run | undefined

/**
 * Reads and uploads one metric after the other, until the source is unlinked, the consent is withdrawn or the user
 * leaves. A failed upload does not stop the rest. While a new link's uploads wait, no daily run takes their place.
 */
export const uploadMetrics =
  (type: HealthSourceType, pulls: Pull[], run: Run = {}): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { kind, upload } = PLATFORMS[type]
    const about = { userId: getState().auth.currentUser.id }
    if (waitingRun?.isNewLink && !run.isNewLink) return
    waitingRun = run
    const mayStart = await dispatch(passGate(kind, about))
    if (waitingRun !== run) return
    waitingRun = undefined
    if (!mayStart) return
    for (const pull of pulls) {
      if (askGate(getState(), kind, about) === 'no') return
      await dispatch(upload(pull))
    }
  }
