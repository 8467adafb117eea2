import type { LinkedRetailer } from '../../store/linkedAccount/linkedRetailer'
import { readDate, wholeDaysBetween } from '../../utils/dates'
import { formatDate } from '../../utils/formatDate'

const FIRST_LOOKBACK_DAYS = 7

function lastSyncOf({ lastRefreshDate: last }: LinkedRetailer) {
  return typeof last === 'object' && last ? new Date(last.year, last.month, last.day) : last && readDate(last)
}

/** The whole days since the last sync. Never negative, which it would be after the clock was set back. */
export function lookbackOf(record: LinkedRetailer, now = Date.now()): number {
  const lastSync = lastSyncOf(record)
  return lastSync ? Math.max(0, wholeDaysBetween(lastSync, now)) : FIRST_LOOKBACK_DAYS
}

export function lastSyncText(record: LinkedRetailer): string {
  const lastSync = lastSyncOf(record)
  if (!lastSync) return 'Sync to earn!'
  return `Last ${record.lastSyncType === 'BACKGROUND' ? 'automatic ' : ''}sync: ${formatDate(lastSync, 'MM/DD')}`
}

export const bonusSyncsText = (count: number) => `[${count}] bonus sync${count > 1 ? 's' : ''}`
