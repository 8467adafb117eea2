import * as Notifications from 'expo-notifications'
import { defineTask } from 'expo-task-manager'
import { guarded } from '../src/analytics/crashLog'
import type { PushMessage, PushMessaging } from '../src/native/PushMessaging'
import { appState, unsubscribeOf } from './system'

const statusOf = ({ granted, status }: Notifications.NotificationPermissionsStatus) =>
  granted ? 1 : status === 'undetermined' ? -1 : 0

function messageOf({ request: { identifier, content, trigger } }: Notifications.Notification): PushMessage {
  const { payload, remoteMessage } = (trigger ?? {}) as Partial<Notifications.PushNotificationTrigger>
  const isSilent = !content.title && !content.body
  return {
    messageId: identifier,
    notification: isSilent ? undefined : { title: content.title ?? undefined, body: content.body ?? undefined },
    data: remoteMessage?.data ?? payload ?? content.data,
  }
}

const BACKGROUND_TASK = 'backgroundMessage'

function onForegroundMessage(listener: (message: PushMessage) => void) {
  return unsubscribeOf(
    Notifications.addNotificationReceivedListener((notification) => {
      if (appState.current !== 'background') listener(messageOf(notification))
    }),
  )
}

/** Only a task hears a message in the background. The system starts the app's code for it if need be. */
function onBackgroundMessage(handler: (message: PushMessage) => unknown) {
  defineTask<Notifications.NotificationTaskPayload>(BACKGROUND_TASK, async ({ data: payload }) => {
    // The task also runs for a tap on a notification's button, and while the app is in the foreground.
    if (!payload || 'actionIdentifier' in payload || appState.current === 'active') return
    // Expo adds `dataString`. Only Android has a message id.
    const { dataString: _, ...data } = payload.data ?? {}
    await handler({ messageId: (payload as PushMessage).messageId, data })
  })
  void guarded('registerBackgroundTask', () => Notifications.registerTaskAsync(BACKGROUND_TASK))
  return () => void guarded('unregisterBackgroundTask', () => Notifications.unregisterTaskAsync(BACKGROUND_TASK))
}

/**
 * For a build without the messaging service's own module. The token is the system's: an FCM token on Android, but an
 * APNs token on iOS, which only the Firebase SDK can exchange for one.
 */
export const pushMessaging: PushMessaging = {
  permissionStatus: async () => statusOf(await Notifications.getPermissionsAsync()),
  requestPermission: async () => statusOf(await Notifications.requestPermissionsAsync()),
  getToken: async () => String((await Notifications.getDevicePushTokenAsync()).data),
  onTokenRefresh: (listener) => unsubscribeOf(Notifications.addPushTokenListener(({ data }) => listener(String(data)))),

  onOpened(listener) {
    function hear({ notification }: Notifications.NotificationResponse) {
      Notifications.clearLastNotificationResponse()
      listener(messageOf(notification))
    }
    // The tap that launched the app happened before any listener was registered.
    const atStart = Notifications.getLastNotificationResponse()
    if (atStart) hear(atStart)
    return unsubscribeOf(Notifications.addNotificationResponseReceivedListener(hear))
  },

  onForegroundMessage,
  onBackgroundMessage,
}
