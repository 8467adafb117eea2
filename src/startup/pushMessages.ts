import { analytics } from '../analytics/analytics'
import { guarded } from '../analytics/crashLog'
import { apiClient } from '../api/apiClient'
import { config } from '../api/config'
import { Branch } from '../native/Branch'
import { PushMessaging, type PushMessage } from '../native/PushMessaging'
import type { Persistor } from '../store/persistence'
import { os } from '../utils/platform'
import { SECOND } from '../utils/time'

/** Tracks notifications that the user taps or that arrive in the foreground. Only a tap follows the link. */
export function analyticsSetup(persistor: Persistor) {
  const report = (message: PushMessage) => guarded('reportPushOpened', () => reportOpened(message, persistor))
  PushMessaging.onOpened((message) => {
    void guarded('openPushLink', () => openLink(message))
    void report(message)
  })
  PushMessaging.onForegroundMessage(report)
}

function openLink({ data }: PushMessage) {
  const link = os === 'ios' ? data?.CIO?.push?.link : data?.link
  if (link && typeof link === 'string') Branch.openLink(link)
}

async function reportOpened({ messageId, notification, data }: PushMessage, { bootstrapped }: Persistor) {
  const deliveryId = data?.['CIO-Delivery-ID']
  if (data) {
    const opened = {
      delivery_id: deliveryId,
      event: 'opened',
      device_id: data['CIO-Delivery-Token'],
      timestamp: Date.now() / SECOND,
    }
    await apiClient.post(config.PUSH_EVENTS_URL, opened, { repeatable: true })
  }
  // The tap may have started the app, and events are dropped while no user is known.
  await bootstrapped
  analytics.trackWithProperties('Open Push Notification', { messageID: messageId, deliveryId, notification })
}
