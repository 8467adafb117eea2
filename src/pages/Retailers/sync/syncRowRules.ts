import {
  daysSinceSync,
  hasOwnSignIn,
  readSyncDate,
  type LinkedRetailer,
  type LinkedRetailers,
} from '../../../store/linkedAccount/linkedRetailer'
import { formatDate } from '../../../utils/formatDate'

const FIRST_LOOKBACK_DAYS = 7

export type SyncShops = {
  /** The retailers on offer, in order. */
  listed: readonly string[]
  /** The retailers that can still do a bonus sync. */
  chunkRetailers: readonly string[]
  linkedRetailers: LinkedRetailers
  roverLinkedRetailers: LinkedRetailers
  roverRetailers: readonly string[]
}

type SyncRow = { retailer: string; isBonus: boolean; record: LinkedRetailer }

/**
 * The rows of the sync page, bonus syncs first. Rover collects by itself, so a working link of Rover's has no row. A shop
 * that Rover is to serve keeps Microblink's syncs until Rover has signed in to it.
 */
export function syncRows({ listed, chunkRetailers, linkedRetailers, roverLinkedRetailers, roverRetailers }: SyncShops) {
  const merchantOf = (key: string) =>
    roverRetailers.includes(key) && !hasOwnSignIn(linkedRetailers[key]) ? roverLinkedRetailers[key] : undefined
  const withBonus = chunkRetailers.filter((key) => !merchantOf(key))
  return [...new Set([...withBonus, ...listed])].flatMap((retailer): SyncRow[] => {
    const merchant = merchantOf(retailer)
    const record = merchant ?? linkedRetailers[retailer]
    return record && merchant?.status !== 'LINKED' ? [{ retailer, isBonus: withBonus.includes(retailer), record }] : []
  })
}

export const lookbackOf = ({ lastRefreshDate }: LinkedRetailer, now = Date.now()) =>
  daysSinceSync(lastRefreshDate, now) ?? FIRST_LOOKBACK_DAYS

export function lastSyncText({ lastRefreshDate: last, lastSyncType }: LinkedRetailer): string {
  if (!last || daysSinceSync(last) === undefined) return 'Sync to earn!'
  return `Last ${lastSyncType === 'BACKGROUND' ? 'automatic ' : ''}sync: ${formatDate(readSyncDate(last), 'MM/DD')}`
}

export const bonusSyncsText = (count: number) => `[${count}] bonus sync${count > 1 ? 's' : ''}`
