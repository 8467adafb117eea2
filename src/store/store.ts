import { configureStore, isAnyOf, type Reducer } from '@reduxjs/toolkit'
import { connectAnalytics } from '../analytics/analytics'
import { connectApiClient } from '../api/apiClient'
import { noteSharingStart } from './appUsage/appUsageRules'
import { deleteAccount, refreshTokenSuccess } from './auth/authOperations'
import { logOutByServer } from './auth/logOutByServer'
import { newestUserMiddleware } from './auth/newestUser'
import { dataGateMiddleware } from './dataGate/dataGate'
import { stopRefusedTracking } from './location/stopRefusedTracking'
import { endBoostsOnTime } from './offers/boostEnds'
import { pendingRequestsMiddleware } from './pendingRequests/pendingRequestsSection'
import { persistStore, restored } from './persistence'
import { keepRefusals } from './policyAuthorization/refusalRules'
import { rootReducer, type RootState } from './rootReducer'
import { trueBalanceMiddleware } from './trueBalance'
import { anotherUserSignedIn, keptForAnotherUser, userChangeMiddleware, type LastUser } from './userChange'

const leavesNothing = isAnyOf(anotherUserSignedIn, deleteAccount.fulfilled)

const reducer: Reducer<RootState> = (state, action) => {
  // A section that is left out starts from its initial state.
  if (state && leavesNothing(action)) return rootReducer(keptForAnotherUser(state) as RootState, action)
  const next = state && restored.match(action) ? { ...state, ...action.payload } : rootReducer(state, action)
  return noteSharingStart(state, keepRefusals(state, next))
}

/** Creates the store, connects the API client and analytics to it, and starts restoring the persisted state. */
export function createAppStore() {
  const lastUser: LastUser = { id: null }
  const store = configureStore({
    reducer,
    middleware: (defaults) =>
      defaults({ immutableCheck: false, serializableCheck: { warnAfter: Infinity } }).concat(
        userChangeMiddleware(lastUser),
        pendingRequestsMiddleware,
        trueBalanceMiddleware,
        newestUserMiddleware,
        dataGateMiddleware,
      ),
  })

  connectApiClient({
    read: () => store.getState().auth,
    onRefreshed: (jwt) => store.dispatch(refreshTokenSuccess(jwt)),
    logOut: () => void store.dispatch(logOutByServer()),
  })
  connectAnalytics(() => {
    const { auth, experiment } = store.getState()
    return { user: auth.currentUser, variants: experiment.variants, experimentsV2: experiment.experimentsV2 }
  })

  endBoostsOnTime(store)

  const persistor = persistStore(store, lastUser)
  void persistor.bootstrapped.then(() => stopRefusedTracking(store))
  return { store, persistor }
}

export type AppStore = ReturnType<typeof createAppStore>['store']
