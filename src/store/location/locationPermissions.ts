import { logToCrashLog } from '../../analytics/crashLog'
import { Device } from '../../native/Device'
import { getPlatformAPILevel } from '../../native/permissionChecks'
import { Permissions, type AndroidPermission, type PermissionName, type Rationale } from '../../native/Permissions'
import { PushMessaging } from '../../native/PushMessaging'
import { os } from '../../utils/platform'
import { forSameUser } from '../../utils/sameUser'
import { SECOND } from '../../utils/time'
import { waitAtMost } from '../../utils/timeouts'
import { storeFCMToken } from '../auth/deviceOperations'
import type { AppThunk } from '../createAppAsyncThunk'

const TOKEN_TIMEOUT = 5 * SECOND

const PUSH_RATIONALE: Rationale = {
  title: 'Notification Permission',
  message: 'Allow Zuvi to send you notifications',
  buttonNeutral: 'Ask Me Later',
  buttonNegative: 'Cancel',
  buttonPositive: 'OK',
}

const request = async (name: PermissionName) => (await Permissions.request(name)) === 'granted'

async function requestTogether(...names: AndroidPermission[]) {
  const answers = await Permissions.requestMultiple(names)
  return names.every((name) => answers[name] === 'granted')
}

async function askForLocation(onIOS13: PermissionName) {
  switch (getPlatformAPILevel()) {
    case 'ios13':
      return request(onIOS13)
    case 'ios12':
      return request('locationAlways')
    // From Android 11 on, the system ignores a request for background and fine location together.
    case 'android12':
    case 'android11':
      return (
        (await requestTogether('ACCESS_COARSE_LOCATION', 'ACCESS_FINE_LOCATION')) &&
        request('ACCESS_BACKGROUND_LOCATION')
      )
    case 'android10':
      return requestTogether('ACCESS_BACKGROUND_LOCATION', 'ACCESS_FINE_LOCATION')
    case 'android9':
      return request('ACCESS_FINE_LOCATION')
  }
}

/**
 * Asks for location at all times, and tells whether it was granted. From iOS 13 on that takes two steps, of which
 * "locationWhenInUse" is the first. A request that fails counts as refused.
 */
export const requestLocation = (onIOS13: 'locationWhenInUse' | 'locationAlways') =>
  askForLocation(onIOS13).catch((failure: unknown) => {
    logToCrashLog(failure, 'requestLocation')
    return false
  })

/** From Android 13 on, notifications are a runtime permission. Elsewhere the push service asks for them. */
export const isPushRuntimePermission = () => os === 'android' && Device.apiLevel >= 33

/** Asks for notifications, starts the upload of the push token, and tells whether they are allowed. May reject. */
export const requestPush = (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
  async function registerToken() {
    const token = await forSameUser(waitAtMost(TOKEN_TIMEOUT, PushMessaging.getToken()))
    const userId = getState().auth.currentUser.id
    if (token && userId !== null) void dispatch(storeFCMToken(token, userId))
  }

  if (isPushRuntimePermission()) {
    const isGranted = (await forSameUser(Permissions.request('POST_NOTIFICATIONS', PUSH_RATIONALE))) === 'granted'
    if (isGranted) await registerToken()
    return isGranted
  }
  await forSameUser(PushMessaging.requestPermission())
  await registerToken()
  return (await forSameUser(PushMessaging.permissionStatus())) !== 0
}
