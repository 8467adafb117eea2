import { analytics } from '../analytics/analytics'
import { guarded } from '../analytics/crashLog'
import { getDeviceInfoData } from '../analytics/deviceInfo'
import { checkLocationRewardsStatus } from '../native/permissionChecks'
import type { PushMessage } from '../native/PushMessaging'
import { startLocationOffers } from '../store/location/locationTracking'
import type { Persistor } from '../store/persistence'
import type { AppStore } from '../store/store'
import { os } from '../utils/platform'
import { forSameUser } from '../utils/sameUser'
import { SECOND } from '../utils/time'
import { waitAtMost } from '../utils/timeouts'
import { startBackgroungEmailLinkJob } from './emailLinkJob'

type Delivery = { store: AppStore; userId?: string; hasLocationRewards: boolean }

/** The only push messages that trigger an action. */
const SILENT_MESSAGES = new Map<unknown, (delivery: Delivery) => unknown>([
  ['START_LOCATION_REWARDS', startLocationRewards],
  ['START_EMAIL_LINK_JOB', ({ store }) => void guarded('emailLinkJob', () => startBackgroungEmailLinkJob(store))],
  ['SYNC_APPLE_HEALTH', () => analytics.track('[Background] Sync Apple Health Kickoff')],
])

/** A process without UI ends soon after its handler, and the consents may not arrive at all. */
const LONGEST_START = 20 * SECOND

/** May run in a process without UI. Never rejects. */
export const handleBackgroundMessage = (store: AppStore, { bootstrapped }: Persistor, message: PushMessage) =>
  guarded('handleBackgroundMessage', async () => {
    const { data } = message
    const act = SILENT_MESSAGES.get(data?.messageName)
    if (!data || !act) return
    await bootstrapped

    const hasLocationRewards = await forSameUser(checkLocationRewardsStatus())
    analytics.identifyWithoutUserId()
    analytics.trackWithProperties('Silent Notification Delivered', {
      ...(await forSameUser(getDeviceInfoData())),
      msg: JSON.stringify({ ...message, data: { ...data, 'CIO-Delivery-Token': undefined } }),
    })
    await act({ store, userId: data.userId, hasLocationRewards })
  })

async function startLocationRewards({ store, userId, hasLocationRewards }: Delivery) {
  if (os !== 'android') return
  if (!hasLocationRewards) return analytics.track('[Background] Location Rewards Disabled')
  // A push token belongs to the phone, so messages for the previous user still arrive.
  if (String(userId) !== String(store.getState().auth.currentUser.id)) return
  await waitAtMost(LONGEST_START, store.dispatch(startLocationOffers('[Background] Start Location Rewards')))
}
