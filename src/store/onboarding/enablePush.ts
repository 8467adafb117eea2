import { analytics } from '../../analytics/analytics'
import { trackPushFailure } from '../../analytics/pushFailure'
import { KeyValueStore } from '../../native/KeyValueStore'
import { PushMessaging } from '../../native/PushMessaging'
import { sameUser } from '../../utils/sameUser'
import { SECOND } from '../../utils/time'
import { waitAtMost } from '../../utils/timeouts'
import { storeFCMToken } from '../auth/deviceOperations'
import type { AppThunk } from '../createAppAsyncThunk'

// The step has no way back, so everything but the user's own answer has a short timeout.
const TIMEOUT = 5 * SECOND

/** Asks for the permission where it is missing, and starts the upload of the push token. Never rejects. */
export const enablePush = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const same = sameUser()
  try {
    const token = (await checkPermission()) && (await waitAtMost(TIMEOUT, getToken()))
    const userId = getState().auth.currentUser.id
    if (token && userId !== null && same()) void dispatch(storeFCMToken(token, userId))
  } catch (failure) {
    trackPushFailure('OnboardingPushNotification storeToken Error', failure)
  }
}

async function checkPermission() {
  const enabled = (await waitAtMost(TIMEOUT, PushMessaging.permissionStatus())) ?? 0
  analytics.trackWithProperties('OnboardingPushNotification checkPermissions', { enabled })
  if (enabled > 0) return true
  analytics.trackWithProperties('OnboardingPushNotification Failed checkPermissions', { enabled })
  return requestPermission()
}

async function requestPermission() {
  try {
    const permission = await PushMessaging.requestPermission()
    if (permission !== 0) analytics.trackWithProperties('Push Notification Permission Granted', { permission })
    return permission !== 0
  } catch (failure) {
    trackPushFailure('Push Notification Permission Denied', failure)
    return false
  }
}

async function getToken() {
  try {
    const stored = await KeyValueStore.get('fcmToken')
    if (stored) return stored
    const token = await PushMessaging.getToken()
    analytics.track('OnboardingPushNotification getToken')
    if (token) await KeyValueStore.set('fcmToken', token)
    return token
  } catch (failure) {
    trackPushFailure('OnboardingPushNotification getTokenError', failure)
    return undefined
  }
}
