import { analytics, signedInUserId } from '../analytics/analytics'
import { guarded } from '../analytics/crashLog'
import { getDeviceInfoData } from '../analytics/deviceInfo'
import { Inmarket } from '../native/Inmarket'
import { checkLocationRewardsStatus } from '../native/permissionChecks'
import type { PushMessage } from '../native/PushMessaging'
import type { AppStore } from '../store/store'
import { os } from '../utils/platform'
import { forSameUser } from '../utils/sameUser'
import { startBackgroungEmailLinkJob } from './emailLinkJob'

type Delivery = { store: AppStore; userId?: string; hasLocationRewards: boolean }

/** The only push messages that trigger an action. */
const SILENT_MESSAGES = new Map<unknown, (delivery: Delivery) => unknown>([
  ['START_LOCATION_REWARDS', startLocationRewards],
  ['START_EMAIL_LINK_JOB', ({ store }) => void guarded('emailLinkJob', () => startBackgroungEmailLinkJob(store))],
  ['SYNC_APPLE_HEALTH', () => analytics.track('[Background] Sync Apple Health Kickoff')],
])

/** May run in a process without UI, before the persisted user is restored. Never rejects. */
export const handleBackgroundMessage = (store: AppStore, message: PushMessage) =>
  guarded('handleBackgroundMessage', async () => {
    const { data } = message
    const act = SILENT_MESSAGES.get(data?.messageName)
    if (!data || !act) return

    const hasLocationRewards = await forSameUser(checkLocationRewardsStatus())
    analytics.identifyWithoutUserId()
    analytics.trackWithProperties('Silent Notification Delivered', {
      ...(await forSameUser(getDeviceInfoData())),
      msg: JSON.stringify({ ...message, data: { ...data, 'CIO-Delivery-Token': undefined } }),
    })
    await act({ store, userId: data.userId, hasLocationRewards })
  })

function startLocationRewards({ userId, hasLocationRewards }: Delivery) {
  if (os !== 'android') return
  if (!hasLocationRewards) return analytics.track('[Background] Location Rewards Disabled')
  if (!userId || isSomebodyElse(userId)) return
  analytics.track('[Background] Start Location Rewards')
  return Inmarket.startService(userId)
}

// A push token belongs to the phone, so messages for the previous user still arrive.
function isSomebodyElse(userId: string) {
  const signedIn = signedInUserId()
  return signedIn !== null && String(signedIn) !== String(userId)
}
