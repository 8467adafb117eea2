import { describeFailure } from '../api/ApiError'
import { Battery } from '../native/Battery'
import { Device } from '../native/Device'

async function readDeviceInfo() {
  const deviceBatteryLevel = await Battery.batteryLevel()
  const { brand, manufacturer, freeStorage, installerPackageName, isEmulator, bundleId, deviceType } =
    await Device.hardware()
  const { locale } = Device
  return {
    deviceBatteryLevel,
    deviceBrand: brand,
    deviceModel: Device.model,
    deviceCarrier: Device.carrier,
    deviceManufacturer: manufacturer,
    deviceUserAgent: Device.userAgent,
    deviceFreeStorage: freeStorage,
    installerPackageName,
    isEmulator,
    bundleId,
    deviceType,
    ...locale,
    primaryCurrency: locale.currencies[0],
    primaryLocale: locale.locales[0],
    ...(await Device.network()),
  }
}

export type DeviceInfoData = Awaited<ReturnType<typeof readDeviceInfo>>

/** The device details that some events carry, or the reason they could not be read. Never rejects. */
export const getDeviceInfoData = () =>
  readDeviceInfo().catch((failure: unknown) => ({
    deviceInfo: 'Error getting device info',
    deviceInfoError: describeFailure(failure),
  }))
