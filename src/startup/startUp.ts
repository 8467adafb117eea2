// The three phases of startup. Each step is guarded: a partner that fails or hangs does not block the others.
import { guarded } from '../analytics/crashLog'
import { readAhead } from '../api/apiClient'
import { config } from '../api/config'
import { setupRoverBackgroundCollection } from '../background/roverBackgroundCollection'
import { AppsFlyer } from '../native/AppsFlyer'
import { Device } from '../native/Device'
import { PushMessaging } from '../native/PushMessaging'
import { Sentry } from '../native/Sentry'
import { SplashScreen } from '../native/SplashScreen'
import { StatusBar } from '../native/StatusBar'
import { getCurrentUser } from '../store/auth/authOperations'
import { offersPlatform } from '../store/offers/offersOperations'
import type { Persistor } from '../store/persistence'
import { createAppStore, type AppStore } from '../store/store'
import { getPendingTasks } from '../store/task/taskOperations'
import { getAppControls } from '../store/zuvi/zuviOperations'
import { SECOND } from '../utils/time'
import { waitAtMost } from '../utils/timeouts'
import { handleBackgroundMessage } from './backgroundMessage'
import { listenForLinks } from './deepLinks'
import { watchAppState } from './foreground'
import { listenForVisits } from './locationEvents'
import { analyticsSetup } from './pushMessages'

const SPLASH_TIMEOUT = SECOND

export type RunningApp = ReturnType<typeof createAppStore>

/** Starts everything that needs no UI. The phone, real or simulated, has registered its modules by now. */
export function startApp(): RunningApp {
  const app = createAppStore()
  runAtLoad(app.store, app.persistor)
  return app
}

/** When the code loads, with or without a screen. */
export function runAtLoad(store: AppStore, persistor: Persistor) {
  void guarded('initialiseAppsFlyer', () =>
    AppsFlyer.initialise({
      devKey: config.APPSFLYER_DEV_KEY,
      appId: config.APP_STORE_ID,
      isDebug: false,
      onInstallConversionDataListener: true,
      timeToWaitForATTUserAuthorization: 60,
      manualStart: true,
    }),
  )
  void guarded('initialiseSentry', () =>
    Sentry.init({ dsn: config.SENTRY_DSN, enableNative: true, release: `zuvi@${Device.appVersion}` }),
  )
  void guarded('setupRoverBackgroundCollection', () => setupRoverBackgroundCollection(store, persistor))
  void guarded('onBackgroundMessage', () =>
    PushMessaging.onBackgroundMessage((message) => handleBackgroundMessage(store, persistor, message)),
  )
  void guarded('listenForVisits', () => listenForVisits(store, persistor))
  // In this order: a tapped notification that started the app passes its link on at once.
  void guarded('listenForLinks', () => listenForLinks(store, persistor))
  void guarded('analyticsSetup', () => analyticsSetup(persistor))
}

/** When the root component mounts. Returns a cleanup function. */
export function runOnMount() {
  void guarded('setDarkContent', () => StatusBar.setDarkContent())
  const splash = setTimeout(() => guarded('hideSplash', () => SplashScreen.hideSplash()), SPLASH_TIMEOUT)
  return () => clearTimeout(splash)
}

/** When the persisted state has been restored. Resolves once the first screen is known. */
export async function runOnceRestored(store: AppStore, firstScreenShown: Promise<void>) {
  const { jwt, isLoggedIn } = store.getState().auth
  void guarded('watchAppState', () => watchAppState(store))
  // Without a token the responses cannot change the first screen, and the requests would only delay it.
  const fetchingUser = jwt ? askServer(store) : firstScreenShown.then(() => askServer(store))
  if (jwt && isLoggedIn) readHomeAhead(store)

  // With a token, keep the splash screen up, so that the launch screen does not flash.
  if (jwt && !isLoggedIn) await waitAtMost(SPLASH_TIMEOUT, fetchingUser)
}

// Even when nobody is signed in: secure storage may still contain a token.
function askServer(store: AppStore) {
  const fetchingUser = store.dispatch(getCurrentUser())
  void store.dispatch(getPendingTasks())
  void store.dispatch(getAppControls())
  return fetchingUser
}

/** What Home's skeleton waits for, sent while Home's code is still loading. Home's own calls take the answers. */
function readHomeAhead(store: AppStore) {
  const { auth, featuredGame } = store.getState()
  if (!auth.currentUser.hasUserCompletedOnboarding) return
  for (const path of ['/tasks/incomplete', '/cashout', '/spotlightFeatures', '/video/streak']) readAhead(path)
  // The cohorts, which decide who is shown offers, come with the user. Until then a choice of games tells it.
  if (featuredGame.quickGamingRewards.length > 0) readAhead('/offers', offersPlatform())
}
