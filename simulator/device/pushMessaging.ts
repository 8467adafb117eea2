import type { PermissionAnswer } from '../../src/native/Permissions'
import { PushMessaging, type PushMessage } from '../../src/native/PushMessaging'
import { standIn } from '../standIn'
import { grantOf, prompt } from './grants'

export const PUSH_TOKEN = 'simulated-push-token'

const ANSWER_OF: Partial<Record<string, PermissionAnswer>> = {
  allowed: 'granted',
  refused: 'blocked',
  notAsked: 'denied',
}

const statusOf = (answer: PermissionAnswer) => (answer === 'granted' ? 1 : answer === 'denied' ? -1 : 0)

const link = 'zuvi://open?screen=earnings'

const NOTIFICATION: PushMessage = {
  messageId: 'message-1',
  notification: { title: 'Points are waiting', body: 'Come and claim them.' },
  data: { 'CIO-Delivery-ID': 'delivery-1', 'CIO-Delivery-Token': PUSH_TOKEN, CIO: { push: { link } }, link },
}

const SILENT: PushMessage = { messageId: 'message-2', data: { messageName: 'START_LOCATION_REWARDS', userId: '1001' } }

export const pushMessaging = standIn(
  PushMessaging,
  (phone) => {
    const chosen = (call: string) => ANSWER_OF[phone.take(`PushMessaging.${call}`)?.outcome ?? '']
    return {
      permissionStatus: async () => statusOf(chosen('permissionStatus') ?? grantOf(phone, 'notifications')),
      requestPermission: async () =>
        (await prompt(phone, 'notifications', chosen('requestPermission'))) === 'granted' ? 1 : 0,
      getToken: async () => (phone.take('PushMessaging.getToken')?.outcome === 'noToken' ? '' : PUSH_TOKEN),
      onTokenRefresh: (listener) => phone.listen('PushMessaging.tokenRefresh', listener),
      onOpened(listener) {
        if (phone.take('PushMessaging.onOpened')?.outcome === 'startedByTap') listener(NOTIFICATION)
        return phone.listen('PushMessaging.opened', listener)
      },
      onForegroundMessage: (listener) => phone.listen('PushMessaging.foregroundMessage', listener),
      onBackgroundMessage: (handler) => phone.listen('PushMessaging.backgroundMessage', handler),
    }
  },
  {
    outcomes: {
      permissionStatus: ['allowed', 'refused', 'notAsked'],
      requestPermission: ['allowed', 'refused'],
      getToken: ['token', 'noToken'],
      onOpened: ['noTap', 'startedByTap'],
    },
    events: {
      opened: NOTIFICATION,
      foregroundMessage: NOTIFICATION,
      backgroundMessage: SILENT,
      tokenRefresh: `${PUSH_TOKEN}-2`,
    },
  },
)
