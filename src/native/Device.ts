import { door } from './door'

export type Locale = { languageTag: string; languageCode: string; countryCode: string; isRTL: boolean }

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

export interface Device {
  readonly appVersion: string
  readonly buildNumber: string
  readonly deviceName: string
  readonly carrier: string
  readonly userAgent: string
  readonly osVersion: string
  /** Android only; 0 on iOS. */
  readonly apiLevel: number
  readonly locale: LocaleFacts
}

export const Device = door<Device>('Device')
