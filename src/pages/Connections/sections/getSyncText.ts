import { daysAgoText, startOfDay, wholeDaysBetween } from '../../../utils/dates'

export function getSyncText(lastSyncedAt: string | undefined) {
  const isKnown = !!lastSyncedAt && startOfDay(lastSyncedAt) <= startOfDay()
  return isKnown ? `Synced ${daysAgoText(wholeDaysBetween(startOfDay(lastSyncedAt), startOfDay()))}` : 'Sync scheduled'
}
