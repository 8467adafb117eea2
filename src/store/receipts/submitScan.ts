import type { CapturedReceipt } from '../../native/ReceiptScanner'
import { SECOND } from '../../utils/time'
import { waitAtMost } from '../../utils/timeouts'
import type { AppThunk } from '../createAppAsyncThunk'
import { fresh } from '../freshFetch'
import { isOutcomeOpen } from '../sendOnce'
import { getReceiptScanInfo, scanReceipt, type ReceiptScanRejection } from './receiptsOperations'

/** The scan has paid by then, so slow weekly figures must not hold back its result. */
const WAIT_FOR_FIGURES = 5 * SECOND

/** The points that an accepted scan has earned, or how else it ended. */
export type ScanOutcome = number | 'open' | 'loggedOut' | ReceiptScanRejection

/** Sends a receipt once and, if it is accepted, fetches the weekly figures that it changed. Never rejects. */
export const submitScan =
  (receipt: CapturedReceipt | undefined): AppThunk<Promise<ScanOutcome>> =>
  async (dispatch) => {
    const answer = await dispatch(scanReceipt({ receipt }))
    if (scanReceipt.rejected.match(answer))
      return answer.payload ?? (isOutcomeOpen(answer.error) ? 'open' : 'loggedOut')
    await waitAtMost(WAIT_FOR_FIGURES, dispatch(fresh(getReceiptScanInfo())))
    return answer.payload.points
  }
