import { linkBonusOf, type LinkBonusFacts } from '../../store/linkedAccount/linkBonus'
import { readSyncDate, type SyncDate, type RetailerLinkStatus } from '../../store/linkedAccount/linkedRetailer'
import { startOfDay, wholeDaysBetween } from '../../utils/dates'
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

/** "50 pts + ", or nothing once the bonus is gone. */
export function bonusPrefix(facts: LinkBonusFacts, retailer: string) {
  const bonus = linkBonusOf(facts, retailer)
  return bonus > 0 ? `${groupedPoints(bonus)} pts + ` : ''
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
