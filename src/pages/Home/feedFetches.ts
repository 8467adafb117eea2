import { analytics } from '../../analytics/analytics'
import { triedOnce } from '../../api/apiClient'
import { retryIn } from '../../api/serverContact'
import { haptic } from '../../native/Haptics'
import type { Unsubscribe } from '../../native/nativeModule'
import { getCurrentUser, updateUser } from '../../store/auth/authOperations'
import { getCashbackOffers } from '../../store/cashback/cashbackOperations'
import { getCashoutInformation } from '../../store/cashout/cashoutOperations'
import type { AppDispatch, AppThunk } from '../../store/createAppAsyncThunk'
import { getActiveChecklist } from '../../store/dataLinkChecklist/dataLinkChecklistOperations'
import { getLinkedEmailAccounts } from '../../store/emailAccounts/emailAccountsOperations'
import { fresh, retried } from '../../store/freshFetch'
import { getHealthSources } from '../../store/health/healthOperations'
import { getLinkedAccounts } from '../../store/linkedAccount/cards/cardOperations'
import { getExtensionActivity } from '../../store/linkedAccount/linkedAccountOperations'
import { hasEarnedActivationBonus } from '../../store/location/locationOperations'
import { getOffers } from '../../store/offers/offersOperations'
import { hasFailed, isActionPendingOrRecent, type Operation } from '../../store/pendingRequests/pendingRequestsRules'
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

type Fetch = Operation & (() => AppThunk<unknown>)

/** Exponential backoff, so that retries from all phones do not keep an overloaded server down. */
const waitAfter = (retries: number) => Math.min(2 ** retries * 2.5, 30) * SECOND

const SECONDS_FROM_START_TO_HOME = 10

/** App startup also fetches the user, just before Home appears. After onboarding that response is stale. */
function hasStartAskedForUser(state: RootState) {
  const { pendingRequests } = state.pendingRequests
  const isRecent = (operation: string) =>
    isActionPendingOrRecent(operation, pendingRequests, SECONDS_FROM_START_TO_HOME)
  return isRecent(getCurrentUser.typePrefix) && !isRecent(updateUser.typePrefix) && !hasFailed(state, getCurrentUser)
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

/** A failed fetch of the cards opens a dialog. At a return to the app, nobody has asked for them. */
const ON_RETURN = ON_FOCUS.filter((fetch) => fetch !== getLinkedAccounts)

const ALL = [
  ...new Set<Fetch>([
    getPointsSystemMap,
    getCurrentUser,
    ...ON_FOCUS,
    ...ON_PULL,
    getPolicyAuths,
    getActiveChecklist,
    getLinkedEmailAccounts,
  ]),
]

function start(dispatch: AppDispatch, fetches: Fetch[]) {
  for (const fetch of fetches) dispatch(fetch())
}

/** Fetches the sections' data. Home calls it at each focus, each return to the app and each new day. */
export const fetchFeed =
  ({ isFirst, isFocus }: { isFirst: boolean; isFocus: boolean }): AppThunk =>
  (dispatch, getState) => {
    const isUserAsked = getState().auth.isFetchingUser || (isFirst && hasStartAskedForUser(getState()))
    if (!isUserAsked) void dispatch(getCurrentUser())
    start(dispatch, [...(isFocus ? ON_FOCUS : ON_RETURN), getPointsSystemMap])
  }

export const hasFeedFailures = (state: RootState) => ALL.some((fetch) => hasFailed(state, fetch))

/**
 * Sends what has failed again, with growing gaps, until the returned function is called. While the points table fails
 * too the server is taken to be away: then only that is sent, and everything once it has succeeded.
 */
export const retryFeed = (): AppThunk<Unsubscribe> => (dispatch, getState) => {
  let isStopped = false
  let cancel = () => {}
  const wait = (retries: number) => (cancel = retryIn(waitAfter(retries), () => void retry(retries)))
  const send = (fetches: Fetch[]) =>
    Promise.all(triedOnce(() => fetches.map((fetch) => dispatch(retried(fetch(), true)))))

  async function retry(retries: number) {
    const wasAway = hasFailed(getState(), getPointsSystemMap)
    if (wasAway) await send([getPointsSystemMap])
    if (isStopped) return
    const isAway = wasAway && hasFailed(getState(), getPointsSystemMap)
    if (!isAway) void send(wasAway ? ALL : ALL.filter((fetch) => hasFailed(getState(), fetch)))
    wait(retries + 1)
  }

  wait(1)
  return () => {
    isStopped = true
    cancel()
  }
}

export const onRefresh = (): AppThunk => (dispatch) => {
  analytics.track('Refresh Task List')
  haptic('medium')
  for (const fetch of ON_PULL) dispatch(fresh(fetch()))
}
