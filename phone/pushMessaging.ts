import * as Notifications from 'expo-notifications'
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

function onReceived(where: 'inFront' | 'behind', listener: (message: PushMessage) => unknown) {
  return unsubscribeOf(
    Notifications.addNotificationReceivedListener((notification) => {
      if (where === (appState.current === 'background' ? 'behind' : 'inFront')) listener(messageOf(notification))
    }),
  )
}

/**
 * Fallback for a build without the messaging service's module. It uses the system's push token, and receives silent
 * messages only while the app's process is running.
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

  onForegroundMessage: (listener) => onReceived('inFront', listener),
  onBackgroundMessage: (handler) => onReceived('behind', handler),
}
