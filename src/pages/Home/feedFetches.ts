import { analytics } from '../../analytics/analytics'
import type { Unsubscribe } from '../../native/nativeModule'
import { haptic } from '../../native/Haptics'
import { getCurrentUser, updateUser } from '../../store/auth/authOperations'
import { getCashbackOffers } from '../../store/cashback/cashbackOperations'
import { getCashoutInformation } from '../../store/cashout/cashoutOperations'
import type { AppDispatch, AppThunk } from '../../store/createAppAsyncThunk'
import { getActiveChecklist } from '../../store/dataLinkChecklist/dataLinkChecklistOperations'
import { getLinkedEmailAccounts } from '../../store/emailAccounts/emailAccountsOperations'
import { fresh } from '../../store/freshFetch'
import { getHealthSources } from '../../store/health/healthOperations'
import { getLinkedAccounts } from '../../store/linkedAccount/cards/cardOperations'
import { getExtensionActivity } from '../../store/linkedAccount/linkedAccountOperations'
import { hasEarnedActivationBonus } from '../../store/location/locationOperations'
import { getOffers } from '../../store/offers/offersOperations'
import { isActionPendingOrRecent } from '../../store/pendingRequests/pendingRequestsRules'
import { getPointsSystemMap } from '../../store/pointsSystem/pointsSystemOperations'
import { getPolicyAuths } from '../../store/policyAuthorization/policyAuthorizationOperations'
import { getReceiptScanInfo } from '../../store/receipts/receiptsOperations'
import { getReferralBonus } from '../../store/referral/referralOperations'
import { getIneligibleRetailers } from '../../store/retailerErrorExperiment/retailerErrorExperimentOperations'
import type { RootState } from '../../store/rootReducer'
import { fetchSpotlightFeatures } from '../../store/spotlight/spotlightOperations'
import { getPendingTasks, getShouldShowAppReview, getTasks } from '../../store/task/taskOperations'
import { getUserAttributes } from '../../store/userAttributes/userAttributesOperations'
import { getDailyStreak } from '../../store/video/videoOperations'
import { SECOND } from '../../utils/time'

type Fetch = () => AppThunk<unknown>

/** Exponential backoff, so that retries from all phones do not keep an overloaded server down. */
const waitAfter = (failures: number) => Math.min(2 ** failures * 2.5, 30) * SECOND

const SECONDS_FROM_START_TO_HOME = 10

/** App startup also fetches the user, just before Home appears. After onboarding that response is stale. */
function hasStartAskedForUser({ pendingRequests: { pendingRequests } }: RootState) {
  const isRecent = (operation: string) =>
    isActionPendingOrRecent(operation, pendingRequests, SECONDS_FROM_START_TO_HOME)
  return isRecent(getCurrentUser.typePrefix) && !isRecent(updateUser.typePrefix)
}

const ON_FOCUS: Fetch[] = [
  getLinkedAccounts,
  getReferralBonus,
  getCashoutInformation,
  getReceiptScanInfo,
  fetchSpotlightFeatures,
  getPendingTasks,
  getExtensionActivity,
  getUserAttributes,
  hasEarnedActivationBonus,
  getDailyStreak,
  getIneligibleRetailers,
]

const ON_PULL: Fetch[] = [
  getTasks,
  getShouldShowAppReview,
  getCashbackOffers,
  getOffers,
  fetchSpotlightFeatures,
  getHealthSources,
]

const AFTER_AN_OUTAGE = new Set<Fetch>([
  getCurrentUser,
  ...ON_FOCUS,
  ...ON_PULL,
  getPolicyAuths,
  getActiveChecklist,
  getLinkedEmailAccounts,
])

function start(dispatch: AppDispatch, fetches: Fetch[]) {
  for (const fetch of fetches) dispatch(fetch())
}

/**
 * Fetches the sections' data when Home gains focus. While the server is down it polls only the points table, which
 * fails without a dialog, and refetches everything after the first success. Returns a function that stops it.
 */
export const fetchOnFocus =
  (isFirstFocus: boolean): AppThunk<Unsubscribe> =>
  (dispatch, getState) => {
    let isStopped = false
    let again: ReturnType<typeof setTimeout> | undefined

    async function fetchPointsTable(failures = 0) {
      const outcome = await dispatch(getPointsSystemMap())
      if (isStopped) return
      if (!getPointsSystemMap.fulfilled.match(outcome)) {
        again = setTimeout(fetchPointsTable, waitAfter(failures + 1), failures + 1)
      } else if (failures > 0) {
        for (const fetch of AFTER_AN_OUTAGE) dispatch(fresh(fetch()))
      }
    }

    const isUserAsked = getState().auth.isFetchingUser || (isFirstFocus && hasStartAskedForUser(getState()))
    if (!isUserAsked) void dispatch(getCurrentUser())
    start(dispatch, ON_FOCUS)
    void fetchPointsTable()
    return () => {
      isStopped = true
      clearTimeout(again)
    }
  }

export const onRefresh = (): AppThunk => (dispatch) => {
  analytics.track('Refresh Task List')
  haptic('medium')
  start(dispatch, ON_PULL)
}
