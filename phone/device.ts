import NetInfo from '@react-native-community/netinfo'
import * as Application from 'expo-application'
import * as Hardware from 'expo-device'
import { Paths } from 'expo-file-system'
import { getCalendars, getLocales } from 'expo-localization'
import { getIpAddressAsync, getNetworkStateAsync } from 'expo-network'
import { NativeModules, TurboModuleRegistry } from 'react-native'
import { getInstallerPackageName } from 'react-native-device-info'
import type { Device, LocaleFacts } from '../src/native/Device'
import type { RNConfig } from '../src/native/RNConfig'
import { os } from '../src/utils/platform'
import { appInfo } from './appInfo'
import { rememberedFacts } from './rememberedFacts'

/** Also for the gateway, which no package of ours reads. */
const UNKNOWN = 'unknown'

function localeFacts(): LocaleFacts {
  const locales = getLocales()
  const [{ calendar, timeZone, uses24hourClock }] = getCalendars()
  return {
    metricSystem: locales[0].measurementSystem === 'metric',
    timeFormat: uses24hourClock ?? false,
    timeZone: timeZone ?? '',
    temperatureUnit: locales[0].temperatureUnit ?? '',
    calendar: calendar ?? '',
    country: locales[0].regionCode ?? '',
    currencies: [...new Set(locales.flatMap(({ currencyCode }) => currencyCode ?? []))],
    locales: locales.map(({ languageTag, languageCode, regionCode, textDirection }) => ({
      languageTag,
      languageCode: languageCode ?? '',
      countryCode: regionCode ?? '',
      isRTL: textDirection === 'rtl',
    })),
  }
}

async function uniqueId() {
  const id = os === 'ios' ? await Application.getIosIdForVendorAsync() : Application.getAndroidId()
  if (!id) throw new Error('The phone has no id yet')
  return id
}

/** Without access to the location a phone tells neither. */
async function wifiNames() {
  // The package would also ask a server on the internet again and again.
  NetInfo.configure({ shouldFetchWiFiSSID: true, reachabilityShouldRun: () => false })
  const { type, details } = await NetInfo.fetch('wifi')
  const { ssid, bssid } = type === 'wifi' ? details : {}
  return { ssid: ssid || UNKNOWN, bssid: bssid || UNKNOWN }
}

export function readDevice(): Device {
  const appVersion = Application.nativeApplicationVersion ?? ''
  const osVersion = Hardware.osVersion ?? ''
  const model = Hardware.modelName ?? ''
  const facts = rememberedFacts()

  // iOS provides it asynchronously, but well before any user is identified.
  let vendorId = ''
  if (os === 'ios')
    uniqueId().then(
      (id) => (vendorId = id),
      () => {},
    )

  return {
    appVersion,
    osVersion,
    model,
    buildNumber: Application.nativeBuildVersion ?? '',
    deviceName: Hardware.deviceName ?? '',
    get carrier() {
      return facts.carrier || UNKNOWN
    },
    get userAgent() {
      return facts.userAgent || `${appInfo.name}/${appVersion} (${model}; ${Hardware.osName} ${osVersion})`
    },
    apiLevel: Hardware.platformApiLevel ?? 0,
    get locale() {
      return localeFacts()
    },
    get vendorId() {
      return vendorId
    },
    uniqueId,
    hardware: async () => ({
      brand: Hardware.brand ?? UNKNOWN,
      manufacturer: Hardware.manufacturer ?? UNKNOWN,
      deviceType: Hardware.DeviceType[Hardware.deviceType ?? Hardware.DeviceType.UNKNOWN].toLowerCase(),
      isEmulator: !Hardware.isDevice,
      freeStorage: Paths.availableDiskSpace,
      bundleId: Application.applicationId ?? UNKNOWN,
      installerPackageName: await getInstallerPackageName(),
    }),
    network: async () => ({
      connectionType: (await getNetworkStateAsync()).type?.toLowerCase() ?? UNKNOWN,
      ipAddress: await getIpAddressAsync(),
      gateway: UNKNOWN,
      ...(await wifiNames()),
    }),
  }
}

/** Where a development build has loaded its code from. Under `npm run phone` the local server is behind it. */
function bundlerOrigin() {
  const { scriptURL } = (TurboModuleRegistry.get('SourceCode')?.getConstants?.() ?? {}) as { scriptURL?: string }
  return scriptURL?.match(/^https?:\/\/[^/]+/)?.[0]
}

// An Android emulator reaches its host machine at 10.0.2.2.
const serverOfEmulatorHost = () => `http://${os === 'ios' ? '127.0.0.1' : '10.0.2.2'}:4100`

export const readConfig = (): RNConfig => ({
  env: NativeModules.RNConfig?.env ?? (process.env.EXPO_PUBLIC_ENV || (__DEV__ ? 'dev' : 'prod')),
  localServer: process.env.EXPO_PUBLIC_LOCAL_SERVER || bundlerOrigin() || serverOfEmulatorHost(),
})
