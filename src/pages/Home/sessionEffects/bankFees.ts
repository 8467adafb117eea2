import { analytics } from '../../../analytics/analytics'
import { getBankFeeSummary } from '../../../store/bankFees/bankFeesOperations'
import type { AppThunk } from '../../../store/createAppAsyncThunk'
import { wholeDaysBetween } from '../../../utils/dates'

const FRESH_FOR_DAYS = 3

export const refreshBankFees =
  (lastFetchDate: string | null): AppThunk<Promise<void>> =>
  async (dispatch) => {
    const daysElapsed = lastFetchDate ? wholeDaysBetween(lastFetchDate, Date.now()) : undefined
    // A fetch time in the future means that the clock was wrong.
    const isFresh = daysElapsed !== undefined && daysElapsed >= 0 && daysElapsed < FRESH_FOR_DAYS
    if (isFresh) {
      const properties = { daysElapsed, bankFeeLastFetchDate: lastFetchDate }
      return analytics.trackWithProperties('[Bank Fees] Not Eligible to fetch bank fees', properties)
    }
    analytics.trackWithProperties('[Bank Fees] Fetching Fees', lastFetchDate ? { daysElapsed } : {})
    await dispatch(getBankFeeSummary())
  }
