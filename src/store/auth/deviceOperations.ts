import { analytics } from '../../analytics/analytics'
import { apiClient } from '../../api/apiClient'
import { AdvertisingId } from '../../native/AdvertisingId'
import { AppsFlyer } from '../../native/AppsFlyer'
import { os } from '../../utils/platform'
import { forSameUser, sameUser } from '../../utils/sameUser'
import type { AppThunk } from '../createAppAsyncThunk'

/** Tells the server where this user's push messages go. Never rejects. */
export const storeFCMToken =
  (fcmToken: string, userId: number): AppThunk<Promise<void>> =>
  async () => {
    try {
      const { id: deviceId } = await forSameUser(AdvertisingId.read())
      const device = { deviceId, fcmToken, userId, platform: os }
      await apiClient.post('/notification/storeFCMToken', device, { repeatable: true })
      AppsFlyer.setUninstallToken(fcmToken)
    } catch {
      // The next return to the app sends it again.
    }
  }

/** Tells the server the phone's advertising ids. Never rejects. */
export const storeADID = (): AppThunk<Promise<void>> => async () => {
  const same = sameUser()
  const advertisingId = await readAdvertisingId()
  let appsFlyerUID: string | undefined
  try {
    appsFlyerUID = await AppsFlyer.getDeviceId()
  } catch {
    return analytics.track('appsFlyer getAppsFlyerUID Failed')
  }
  if (!same()) return
  const ids = { advertisingId, appsFlyerUID, platform: os }
  await apiClient.post('/notification/storeADID', ids, { repeatable: true }).catch(() => {})
}

async function readAdvertisingId() {
  try {
    return (await AdvertisingId.read()).id
  } catch {
    analytics.track('Get Advertising Id Failed')
    return ''
  }
}
