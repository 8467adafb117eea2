import { nativeModule, type Unsubscribe } from './nativeModule'

type AppsFlyerOptions = {
  devKey: string
  appId: string
  isDebug: boolean
  onInstallConversionDataListener: boolean
  /** Seconds to wait for the answer to the iOS tracking prompt. */
  timeToWaitForATTUserAuthorization: number
  /** Nothing is sent before `start`. */
  manualStart: boolean
}

export type InstallConversion = {
  data: {
    /** A boolean, or the JSON text of one. */
    is_first_launch?: boolean | string
    af_status?: string
    media_source?: string
  } & Record<string, unknown>
}

export interface AppsFlyer {
  initialise(options: AppsFlyerOptions): Promise<void>
  setCustomerUserId(userId: string): void
  start(): void
  onInstallConversion(listener: (conversion: InstallConversion) => void): Unsubscribe
  /** Settles when the SDK has taken the event. Call it through `logAppsFlyerEvent`. */
  logEvent(name: string, values: Record<string, unknown>): Promise<void>
  /** Undefined when the SDK returns an error; rejects when the SDK is unavailable. */
  getDeviceId(): Promise<string | undefined>
  setUninstallToken(pushToken: string): void
}

export const AppsFlyer = nativeModule<AppsFlyer>('AppsFlyer')
