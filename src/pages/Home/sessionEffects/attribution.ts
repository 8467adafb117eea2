import { guarded } from '../../../analytics/crashLog'
import { installConversionHandler } from '../../../analytics/installConversion'
import { AppsFlyer } from '../../../native/AppsFlyer'
import type { Unsubscribe } from '../../../native/nativeModule'
import { subscribeAll } from './subscribeAll'

/** The SDK was set up for a manual start, so that it sends nothing before it knows the user. */
export function startAttribution(userId: number): Unsubscribe {
  void guarded('setAppsFlyerUser', () => AppsFlyer.setCustomerUserId(String(userId)))
  const unsubscribe = subscribeAll(() =>
    AppsFlyer.onInstallConversion((conversion) => installConversionHandler(conversion)),
  )
  void guarded('startAppsFlyer', () => AppsFlyer.start())
  return unsubscribe
}
