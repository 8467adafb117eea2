import { nativeModule, type Unsubscribe } from './nativeModule'

type CustomerIOOptions = {
  cdpApiKey: string
  region: 'US'
  logLevel: 'debug'
  /** Giving the site id turns in-app messages on. */
  inApp: { siteId: string }
  trackApplicationLifecycleEvents: boolean
  /** Android: a tap on a push message brings the running app forward instead of starting it anew. */
  pushOpensWithoutRestart: boolean
}

export type InAppMessageEvent = {
  eventType: 'messageShown' | 'messageDismissed' | 'errorWithMessage' | 'messageActionTaken'
  messageId?: string
  actionName?: string
} & Record<string, unknown>

export interface CustomerIO {
  start(options: CustomerIOOptions): Promise<void>
  isStarted(): boolean
  identify(userId: string): Promise<void>
  onInAppMessage(listener: (event: InAppMessageEvent) => void): Unsubscribe
  dismissMessage(): void
  clearIdentity(): void
}

export const CustomerIO = nativeModule<CustomerIO>('CustomerIO')
