import { readSyncDate, type LinkedRetailer, type LinkedRetailers } from '../../store/linkedAccount/linkedRetailer'
import { daysAgoText, startOfDay, wholeDaysBetween } from '../../utils/dates'
import type { OS } from '../../utils/platform'
import { RETAILER_ORDER } from '../../utils/retailers/retailers'

const OPEN_SLOTS = 3

export type Shops = {
  os: OS
  linkedRetailers: LinkedRetailers
  roverLinkedRetailers: LinkedRetailers
  roverRetailers: readonly string[]
  /** The retailers that can still do a bonus sync. */
  chunkRetailers: readonly string[]
  /** The retailers that may get a slot, in order. */
  candidates: readonly string[]
  showAll?: boolean
}

type RetailerCard = { retailer: string; kind: 'retailer' | 'rover' | 'chunk'; record: LinkedRetailer }

function slotsOf({ os, linkedRetailers, roverRetailers, candidates, showAll }: Shops) {
  // On Android a Microblink shop is synced by hand, so every linked one gets a slot.
  const synced = candidates.filter(
    (key) => os === 'android' && !roverRetailers.includes(key) && linkedRetailers[key]?.status === 'LINKED',
  )
  const others = candidates.filter((key) => !synced.includes(key))
  return [...synced, ...(showAll ? others : others.slice(0, OPEN_SLOTS))]
}

function cardOf(retailer: string, shops: Shops): RetailerCard | undefined {
  const merchant = shops.roverLinkedRetailers[retailer]
  if (shops.roverRetailers.includes(retailer) && merchant?.name) {
    const needsLink = merchant.status !== 'LINKED' && merchant.finishedSmoothHistorical
    return needsLink ? { retailer, kind: 'rover', record: merchant } : undefined
  }
  const record = shops.linkedRetailers[retailer]
  const status = record?.status ?? 'UNLINKED'
  if (!record || status === 'LOADING') return undefined
  if (status === 'UNLINKED' && !RETAILER_ORDER.includes(retailer)) return undefined
  if (status === 'LINKED' && shops.os === 'ios') return undefined
  return { retailer, kind: shops.chunkRetailers.includes(retailer) ? 'chunk' : 'retailer', record }
}

/** The retailer cards of the Receipts section, in order. A slot that yields no card is not given to the next shop. */
export const retailerCards = (shops: Shops) => slotsOf(shops).flatMap((retailer) => cardOf(retailer, shops) ?? [])

/** Empty if the day of the last sync is unknown or in the future. */
export function getSyncText(lastSync: LinkedRetailer['lastRefreshDate'], now = Date.now()) {
  if (!lastSync || typeof lastSync === 'string') return ''
  const date = readSyncDate(lastSync)
  const days = wholeDaysBetween(date, startOfDay(now))
  if (date.getMonth() !== lastSync.month || days < 0) return ''
  return `Synced ${daysAgoText(days)}`
}

export const chunkText = (remaining: number) =>
  remaining > 1 ? `${remaining} bonus syncs left, 10pts each!` : 'Bonus sync for 10 pts!'
