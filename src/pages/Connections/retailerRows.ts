import {
  readSyncDate,
  type SyncDate,
  type LinkedRetailer,
  type RetailerLinkStatus,
} from '../../store/linkedAccount/linkedRetailer'
import { startOfDay, wholeDaysBetween } from '../../utils/dates'
import { linkBonusOf } from '../../utils/retailers/retailerLinks'
import { RETAILER_ORDER } from '../../utils/retailers/retailers'
import { DAY } from '../../utils/time'
import { groupedPoints } from '../../utils/points'

const FIRST_STATUSES: (RetailerLinkStatus | undefined)[] = ['ERROR', 'LINKED', 'LOADING']

const rankIn = <Entry>(order: readonly Entry[], entry: Entry) =>
  order.includes(entry) ? order.indexOf(entry) : order.length

/** Broken retailers first, then linked ones. Within a status the usual order holds, and other keys follow by name. */
export const sortByStatus = (keys: string[], statusOf: (key: string) => RetailerLinkStatus | undefined) =>
  [...keys].sort(
    (a, b) =>
      rankIn(FIRST_STATUSES, statusOf(a)) - rankIn(FIRST_STATUSES, statusOf(b)) ||
      rankIn(RETAILER_ORDER, a) - rankIn(RETAILER_ORDER, b) ||
      a.localeCompare(b),
  )

/** "50 pts + ", unless the retailer pays no bonus or one of the records shows an earlier link. */
export function bonusPrefix(retailer: string, usualBonus: number, ...records: (LinkedRetailer | undefined)[]) {
  const bonus = linkBonusOf(retailer, usualBonus)
  const wasLinked = records.some((record) => record?.hasEarnedLinkBonus || record?.hasEverLinked)
  return bonus > 0 && !wasLinked ? `${groupedPoints(bonus)} pts + ` : ''
}

const daysAgoText = (days: number) => ['today', 'yesterday'][days] ?? `${days} days ago`

/** Only the month and the day count. A day that is still to come this year is last year's. */
function daysSinceDayOfYear(date: Date) {
  const now = new Date()
  const inYear = (year: number) => new Date(year, date.getMonth(), date.getDate())
  const thisYear = inYear(now.getFullYear())
  return wholeDaysBetween(thisYear > now ? inYear(now.getFullYear() - 1) : thisYear, now)
}

/** Rover's rows count periods of 24 hours, Microblink's calendar days. */
export function classicSyncText(syncDate: SyncDate | undefined, isRover: boolean) {
  const date = syncDate && readSyncDate(syncDate)
  if (!date || Number.isNaN(date.getTime())) return 'Automatic sync scheduled'
  const days = isRover ? Math.max(0, Math.trunc((Date.now() - date.getTime()) / DAY)) : daysSinceDayOfYear(date)
  return `Automatically synced ${daysAgoText(days)}`
}

export function sectionSyncText(lastSyncedAt: string | undefined) {
  const isKnown = !!lastSyncedAt && startOfDay(lastSyncedAt) <= startOfDay()
  return isKnown ? `Synced ${daysAgoText(wholeDaysBetween(startOfDay(lastSyncedAt), startOfDay()))}` : 'Sync scheduled'
}
