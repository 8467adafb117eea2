// The three moments of a start. Each step is guarded: a partner that fails or stays silent holds up no other.
import { guarded } from '../analytics/crashLog'
import { config } from '../api/config'
import { setupRoverBackgroundCollection } from '../background/roverBackgroundCollection'
import { AppsFlyer } from '../native/AppsFlyer'
import { Device } from '../native/Device'
import { PushMessaging } from '../native/PushMessaging'
import { Sentry } from '../native/Sentry'
import { SplashScreen } from '../native/SplashScreen'
import { StatusBar } from '../native/StatusBar'
import { getCurrentUser } from '../store/auth/authOperations'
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

const SPLASH_STAYS = SECOND

export type RunningApp = ReturnType<typeof createAppStore>

/** Starts all that needs no screen. The phone, real or simulated, has registered its modules by now. */
export function startApp(): RunningApp {
  const app = createAppStore()
  runAtLoad(app.store, app.persistor)
  return app
}

/** When the code loads, with or without a screen. */
export function runAtLoad(store: AppStore, persistor: Persistor) {
  guarded('initialiseAppsFlyer', () =>
    AppsFlyer.initialise({
      devKey: config.APPSFLYER_DEV_KEY,
      appId: config.APP_STORE_ID,
      isDebug: false,
      onInstallConversionDataListener: true,
      timeToWaitForATTUserAuthorization: 60,
      manualStart: true,
    }),
  )
  guarded('initialiseSentry', () =>
    Sentry.init({ dsn: config.SENTRY_DSN, enableNative: true, release: `zuvi@${Device.appVersion}` }),
  )
  guarded('setupRoverBackgroundCollection', () => setupRoverBackgroundCollection(store, persistor))
  guarded('onBackgroundMessage', () =>
    PushMessaging.onBackgroundMessage((message) => handleBackgroundMessage(store, message)),
  )
  guarded('listenForVisits', () => listenForVisits(store, persistor))
  // In this order: a tapped notification that started the app passes its link on at once.
  guarded('listenForLinks', () => listenForLinks(store, persistor))
  guarded('analyticsSetup', analyticsSetup)
}

/** When the root component mounts. Returns what undoes it. */
export function runOnMount() {
  guarded('setDarkContent', () => StatusBar.setDarkContent())
  const splash = setTimeout(() => guarded('hideSplash', () => SplashScreen.hideSplash()), SPLASH_STAYS)
  return () => clearTimeout(splash)
}

/** When the stored state is back. Settles once it is known which screen comes first. */
export async function runOnceRestored(store: AppStore, firstScreenShown: Promise<void>) {
  const { jwt, isLoggedIn } = store.getState().auth
  guarded('watchAppState', () => watchAppState(store))
  // Without a token the answers cannot change the first screen, and asking would only hold it up.
  const fetchingUser = jwt ? askServer(store) : firstScreenShown.then(() => askServer(store))

  // The owner of a token waits behind the splash screen, and sees no launch screen flash by.
  if (jwt && !isLoggedIn) await waitAtMost(SPLASH_STAYS, fetchingUser)
}

// Also when nobody is signed in: a token may lie in secure storage all the same.
function askServer(store: AppStore) {
  const fetchingUser = store.dispatch(getCurrentUser())
  store.dispatch(getPendingTasks())
  store.dispatch(getAppControls())
  return fetchingUser
}
