import { analytics } from '../../analytics/analytics'
import { trackPushFailure } from '../../analytics/pushFailure'
import { PushMessaging } from '../../native/PushMessaging'
import { storeFCMToken } from '../../store/auth/deviceOperations'
import type { AppThunk } from '../../store/createAppAsyncThunk'
import { sameUser } from '../../utils/sameUser'

export async function areNotificationsAllowed() {
  try {
    return (await PushMessaging.permissionStatus()) > 0
  } catch (failure) {
    trackPushFailure('Push Notification Permission Check Error', failure)
    return false
  }
}

/**
 * Requests the permission and returns whether it was granted. The token is sent either way: silent messages need no
 * permission.
 */
export const enableNotifications = (): AppThunk<Promise<boolean>> => async (dispatch, getState) => {
  const same = sameUser()
  const { id } = getState().auth.currentUser
  const isGranted = await requestPermission()
  void readToken().then((token) => {
    if (token && id !== null && same()) void dispatch(storeFCMToken(token, id))
  })
  return isGranted
}

async function requestPermission() {
  try {
    const enabled = await PushMessaging.requestPermission()
    analytics.trackWithProperties('EnableNotifications requestPermission', { enabled })
    return enabled > 0
  } catch (failure) {
    trackPushFailure('EnableNotifications Error requestPermission', failure)
    return false
  }
}

async function readToken() {
  try {
    const token = await PushMessaging.getToken()
    analytics.track('EnableNotifications getToken')
    return token
  } catch (failure) {
    trackPushFailure('EnableNotifications Error getToken', failure)
  }
}
