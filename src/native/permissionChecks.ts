import { localDay } from '../utils/dates'
import { os } from '../utils/platform'
import { Device } from './Device'
import { Permissions, type PermissionName } from './Permissions'

/** Decides which permissions location rewards must ask for, and in which order. */
export type PlatformAPILevel = 'ios12' | 'ios13' | 'android12' | 'android11' | 'android10' | 'android9'

export function getPlatformAPILevel(): PlatformAPILevel {
  if (os === 'ios') return parseInt(Device.osVersion, 10) < 13 ? 'ios12' : 'ios13'
  const { apiLevel } = Device
  if (apiLevel >= 31) return 'android12'
  if (apiLevel === 30) return 'android11'
  return apiLevel === 29 ? 'android10' : 'android9'
}

const isGranted = async (name: PermissionName) => (await Permissions.check(name)) === 'granted'

/** Whether the app gets the precise location at all times, not only while it is in use. */
export async function isLocationEnabled() {
  if (os === 'ios') return isGranted('locationAlways')
  if (getPlatformAPILevel() === 'android9') return isGranted('ACCESS_FINE_LOCATION')
  const inBackground = await isGranted('ACCESS_BACKGROUND_LOCATION')
  const precisely = await isGranted('ACCESS_FINE_LOCATION')
  return inBackground && precisely
}

export const isCameraEnabled = () => isGranted(os === 'ios' ? 'camera' : 'CAMERA')

export const isPushEnabled = async () => (await Permissions.notificationStatus()) === 'granted'

/** Location rewards count as active exactly when this is true. */
export async function checkLocationRewardsStatus() {
  const hasLocation = await isLocationEnabled()
  const hasPush = await isPushEnabled()
  return hasLocation && hasPush
}

const LOWER_RATE_SINCE = '2023-04-15'

/** The points quoted for one location reward. Early members keep the rate that they joined with. */
export const getLocationRewardsPoints = (user: { createdAt?: string | null }) =>
  user.createdAt && localDay(user.createdAt) < LOWER_RATE_SINCE ? 70 : 10
