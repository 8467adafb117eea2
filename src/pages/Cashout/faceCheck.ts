import { analytics } from '../../analytics/analytics'
import { messageOf } from '../../api/ApiError'
import type { CashoutMethod, FacetecCheckResult } from '../../api/records/cashout'
import { Alert } from '../../native/Alert'
import { FaceTecModule, type FaceScan, type FaceTecEvent } from '../../native/FaceTecModule'
import { isUnclearVerdict } from '../../store/cashout/cashoutRules'
import { runFacetecCheck } from '../../store/cashout/facetecOperations'
import { wasSkipped, type AppDispatch } from '../../store/createAppAsyncThunk'
import { SECOND } from '../../utils/time'
import { waitAtMost } from '../../utils/timeouts'

export const NATIVE_TIMEOUT = 10 * SECOND
export const TRY_LATER = 'An error occurred. Please try again later.'
const AN_ERROR = 'An error occurred.'

/** The state of a face check. A new check may start after "ended" and "notSent", but not after `onFinal`. */
export type FaceCheckStep = 'uploading' | 'scanning' | 'ended' | 'notSent'

type Setup = {
  dispatch: AppDispatch
  order: { method: CashoutMethod; receiver: string }
  onStep(step: FaceCheckStep): void
  onFinal(answer: FacetecCheckResult): void
}

export function trackFailure(event: string, failure: unknown, fallback = AN_ERROR) {
  analytics.trackWithProperties(event, { error: messageOf(failure) || fallback })
}

/** Passes the server's verdict to the native check. False if that call fails; does not wait for one that hangs. */
async function sendVerdict(success: boolean, scanResultsBlob: string) {
  try {
    await waitAtMost(NATIVE_TIMEOUT, FaceTecModule.handleLivenessResponse(success, scanResultsBlob))
    return true
  } catch (failure) {
    trackFailure('[FaceTecSDK] Liveness Request Error', failure, TRY_LATER)
    void callOff()
    return false
  }
}

async function callOff() {
  try {
    await waitAtMost(NATIVE_TIMEOUT, FaceTecModule.handleLivenessResponse(false, ''))
  } catch {
    // Nothing more can be reported to the native check.
  }
}

/** Creates the native check's listener, which sends each scan to the server and passes each verdict back. */
export function faceCheckListener({ dispatch, order, onStep, onFinal }: Setup) {
  /** True from a scan until the server responds, and permanently once that response is final. */
  let isWithServer = false

  async function upload({ faceScan, auditTrailImage, lowQualityAuditTrailImage }: FaceScan) {
    try {
      return await dispatch(
        runFacetecCheck({ faceScan, auditTrailImage, lowQualityAuditTrailImage, ...order }),
      ).unwrap()
    } catch (failure) {
      if (!wasSkipped(failure)) trackFailure('[FaceTecSDK] Liveness Request Error', failure, TRY_LATER)
    }
  }

  async function judge(scan: FaceScan) {
    isWithServer = true
    onStep('uploading')
    const answer = await upload(scan)
    if (!answer) {
      isWithServer = false
      onStep('notSent')
      return callOff()
    }

    const { shouldRetryFacetec, wasProcessed, isInCashoutReview, points, scanResultsBlob } = answer
    const outcome = { shouldRetryFacetec, wasProcessed, isInCashoutReview, points }
    analytics.trackWithProperties('[FaceTecSDK] Liveness Check Completed', outcome)
    if (shouldRetryFacetec) {
      isWithServer = false
      onStep('scanning')
      if (!(await sendVerdict(true, scanResultsBlob))) onStep('notSent')
    } else if (isUnclearVerdict(answer)) {
      await sendVerdict(false, scanResultsBlob)
      isWithServer = false
      onStep('ended')
    } else {
      // The payout has been made, whatever the native check reports.
      await sendVerdict(wasProcessed, scanResultsBlob)
      onFinal(answer)
    }
  }

  return async function handleFaceTecEvent({ status, result, message }: FaceTecEvent) {
    const event = { status, message }
    switch (status) {
      case 'uploadProgress':
        return
      case 'processing':
        if (isWithServer) return
        analytics.track('[FaceTecSDK] Liveness Check Started')
        if (result) return judge(result)
        analytics.trackWithProperties('[FaceTecSDK] Liveness Check Error', { event, error: 'The scan is missing.' })
        onStep('notSent')
        return callOff()
      case 'success':
        analytics.trackWithProperties('[FaceTecSDK] Success', { event })
        break
      case 'failed':
        analytics.trackWithProperties('[FaceTecSDK] Failed', { event, error: message || TRY_LATER })
        break
      default:
        await callOff()
        analytics.trackWithProperties('[FaceTecSDK] Error', { event, error: message || AN_ERROR })
        // Do not offer "Try again" while a cash-out is being paid.
        if (!isWithServer) void Alert.alert('FaceTec Error', message || TRY_LATER)
    }
    if (!isWithServer) onStep('ended')
  }
}
