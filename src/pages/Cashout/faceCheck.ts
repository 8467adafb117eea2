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

export const NATIVE_LIMIT = 10 * SECOND
export const TRY_LATER = 'An error occurred. Please try again later.'
const AN_ERROR = 'An error occurred.'

/** How a check goes on. After "ended" and "notSent" another may start; after `onFinal` none. */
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

/** Tells the native check what the server has decided. False when it refuses that; silence is not waited out. */
async function handOn(success: boolean, scanResultsBlob: string) {
  try {
    await waitAtMost(NATIVE_LIMIT, FaceTecModule.handleLivenessResponse(success, scanResultsBlob))
    return true
  } catch (failure) {
    trackFailure('[FaceTecSDK] Liveness Request Error', failure, TRY_LATER)
    void callOff()
    return false
  }
}

async function callOff() {
  try {
    await waitAtMost(NATIVE_LIMIT, FaceTecModule.handleLivenessResponse(false, ''))
  } catch {
    // There is nothing left to tell it.
  }
}

/** Makes the listener to the native check, which carries each scan to the server and each verdict back. */
export function faceCheckListener({ dispatch, order, onStep, onFinal }: Setup) {
  /** From a scan until the server has answered it, and for good once that answer is final. */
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
      if (!(await handOn(true, scanResultsBlob))) onStep('notSent')
    } else if (isUnclearVerdict(answer)) {
      await handOn(false, scanResultsBlob)
      isWithServer = false
      onStep('ended')
    } else {
      // The money has moved, whatever the native check makes of it.
      await handOn(wasProcessed, scanResultsBlob)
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
        // "Try again" must not stand over a cash-out that is being paid.
        if (!isWithServer) void Alert.alert('FaceTec Error', message || TRY_LATER)
    }
    if (!isWithServer) onStep('ended')
  }
}
