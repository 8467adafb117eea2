import { nativeModule } from './nativeModule'

type Locale = { languageTag: string; languageCode: string; countryCode: string; isRTL: boolean }

export type LocaleFacts = {
  metricSystem: boolean
  /** The clock has 24 hours. */
  timeFormat: boolean
  timeZone: string
  temperatureUnit: string
  calendar: string
  country: string
  currencies: string[]
  locales: Locale[]
}

type HardwareFacts = {
  brand: string
  manufacturer: string
  /** Phone, tablet and the like, as the platform names it. */
  deviceType: string
  isEmulator: boolean
  /** In bytes. */
  freeStorage: number
  bundleId: string
  installerPackageName: string
}

type NetworkFacts = { connectionType: string; ipAddress: string; ssid: string; gateway: string; bssid: string }

export interface Device {
  readonly appVersion: string
  readonly buildNumber: string
  readonly deviceName: string
  readonly carrier: string
  readonly userAgent: string
  readonly osVersion: string
  /** Android only; 0 on iOS. */
  readonly apiLevel: number
  readonly model: string
  readonly locale: LocaleFacts
  /** iOS only; empty on Android. */
  readonly vendorId: string
  uniqueId(): Promise<string>
  hardware(): Promise<HardwareFacts>
  network(): Promise<NetworkFacts>
}

export const Device = nativeModule<Device>('Device')
