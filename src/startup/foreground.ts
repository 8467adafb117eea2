import { analytics } from '../analytics/analytics'
import { guarded } from '../analytics/crashLog'
import { getDeviceInfoData } from '../analytics/deviceInfo'
import { checkProxy, checkVPN } from '../analytics/securityCheck'
import type { User } from '../api/records/user'
import { AppBadge } from '../native/AppBadge'
import { AppState, type AppStateName } from '../native/AppState'
import { CrashLog } from '../native/CrashLog'
import { Device } from '../native/Device'
import { FirebaseAnalytics } from '../native/FirebaseAnalytics'
import type { Unsubscribe } from '../native/nativeModule'
import { isCameraEnabled, isLocationEnabled, isPushEnabled } from '../native/permissionChecks'
import { PushMessaging } from '../native/PushMessaging'
import { chooseRootStack, isGate } from '../navigation/rootStackRules'
import { updateUser } from '../store/auth/authOperations'
import { storeADID, storeFCMToken } from '../store/auth/deviceOperations'
import { startLocationTracking } from '../store/location/locationTracking'
import type { AppStore } from '../store/store'
import { getAppControls } from '../store/zuvi/zuviOperations'
import { os } from '../utils/platform'
import { forSameUser, sameUser } from '../utils/sameUser'

function clearBadge() {
  if (os === 'ios') void guarded('clearBadge', () => AppBadge.setBadge(0))
}

/** Runs these steps whenever the app returns to the foreground. At startup only the badge is cleared. */
export function watchAppState(store: AppStore): Unsubscribe {
  const { dispatch, getState } = store
  let previous = AppState.current
  let tokenRefreshes: Unsubscribe | undefined

  async function handleAppStateChange(next: AppStateName) {
    if (previous === 'active' && next !== 'active') analytics.track('App Closed')
    previous = next
    if (next !== 'active') return

    // Comes first: this is the only way out of a gate page.
    if (isGate(chooseRootStack(getState(), Device.appVersion))) void dispatch(getAppControls())

    const user = getState().auth.currentUser
    const same = sameUser()
    analytics.trackWithProperties('App Opened', await getDeviceInfoData())
    clearBadge()
    if (user.id === null || !same()) return

    await refreshOnForeground(store, { ...user, id: user.id })
    tokenRefreshes ??= PushMessaging.onTokenRefresh((token) => {
      const userId = getState().auth.currentUser.id
      if (userId !== null) void dispatch(storeFCMToken(token, userId))
    })
  }

  // An iPhone reports its start before anybody listens. It may also start the app before somebody opens it.
  if (previous === 'active') clearBadge()
  return AppState.onChange((next) => guarded('handleAppStateChange', () => handleAppStateChange(next)))
}

/** Stops at the first step that fails, or at log-out. The next return to the foreground starts over. */
async function refreshOnForeground({ dispatch }: AppStore, user: User) {
  await forSameUser(CrashLog.setUserId(String(user.id)))
  analytics.identify(user, { firebaseId: await forSameUser(FirebaseAnalytics.appInstanceId()) })
  await forSameUser(checkVPN())
  await forSameUser(checkProxy())
  void dispatch(startLocationTracking())
  void dispatch(storeADID())
  void dispatch(updateUser(await forSameUser(readPermissions())))
  void dispatch(getAppControls())

  if ((await forSameUser(PushMessaging.permissionStatus())) > 0) {
    void dispatch(storeFCMToken(await forSameUser(PushMessaging.getToken()), user.id))
  } else {
    analytics.track('Push Notification not enabled')
  }
}

async function readPermissions() {
  const hasLocation = await isLocationEnabled()
  const hasPush = await isPushEnabled()
  const hasCamera = await isCameraEnabled()
  return {
    hasEnabledLocationServices: hasLocation,
    hasEnabledNotifications: hasPush,
    hasEnabledLocationProductScanning: hasLocation && hasCamera,
  }
}
