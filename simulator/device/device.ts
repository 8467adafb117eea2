import { Device, type LocaleFacts } from '../../src/native/Device'
import type { Phone } from '../Phone'
import { standIn } from '../standIn'

const VENDOR_ID = '6F1B2C3D-4E5F-4A6B-8C7D-9E0F1A2B3C4D'
const OS_VERSIONS = ['17.5', '13.0', '12.5']
const API_LEVELS = ['34', '31', '30', '29', '28']

declare const Temporal: { Now: { timeZoneId(): string } } | undefined

// A browser needs 20 ms for its first `Intl` format; a phone has these values immediately.
function languageAndZone() {
  if (typeof Temporal === 'undefined') return Intl.DateTimeFormat().resolvedOptions()
  return { locale: navigator.language, timeZone: Temporal.Now.timeZoneId() }
}

function localeFacts(): LocaleFacts {
  const { locale: languageTag, timeZone } = languageAndZone()
  const [languageCode, countryCode = 'US'] = languageTag.split('-')
  return {
    metricSystem: false,
    timeFormat: false,
    timeZone,
    temperatureUnit: 'fahrenheit',
    calendar: 'gregorian',
    country: countryCode,
    currencies: ['USD'],
    locales: [{ languageTag, languageCode, countryCode, isRTL: false }],
  }
}

/** A device property is set like an outcome: `phone.always('Device.apiLevel', '29')`, or "failure". */
function fact(phone: Phone, name: keyof Device, usual: string) {
  const value = phone.take(`Device.${name}`)?.outcome ?? usual
  if (value === 'failure') throw new Error(`Device.${name} failed`)
  return value
}

export const apiLevelOf = (phone: Phone) => (phone.os === 'ios' ? 0 : Number(fact(phone, 'apiLevel', API_LEVELS[0])))

export const device = standIn(
  Device,
  (phone) => {
    const isIOS = phone.os === 'ios'
    return {
      get appVersion() {
        return fact(phone, 'appVersion', '5.12.0')
      },
      get osVersion() {
        return fact(phone, 'osVersion', isIOS ? OS_VERSIONS[0] : '14')
      },
      get apiLevel() {
        return apiLevelOf(phone)
      },
      get model() {
        return fact(phone, 'model', 'Simulated Phone')
      },
      buildNumber: '512',
      deviceName: 'Ann’s phone',
      carrier: 'Simulated Mobile',
      userAgent: `Zuvi/5.12.0 (simulated ${phone.os})`,
      get locale() {
        return localeFacts()
      },
      vendorId: isIOS ? VENDOR_ID : '',
      uniqueId: async () => (isIOS ? VENDOR_ID : '9774d56d682e549c'),
      hardware: async () => ({
        brand: 'Simulated',
        manufacturer: 'Simulated',
        deviceType: 'Handset',
        isEmulator: true,
        freeStorage: 42e9,
        bundleId: 'com.example.zuvi',
        installerPackageName: 'unknown',
      }),
      network: async () => ({
        connectionType: 'wifi',
        ipAddress: '192.0.2.23',
        ssid: 'Home',
        gateway: '192.0.2.1',
        bssid: '02:00:00:00:00:01',
      }),
    }
  },
  { outcomes: { osVersion: OS_VERSIONS, apiLevel: API_LEVELS } },
)
