import type { ReceiptSync } from '../../../api/records/receipts'
import { calendarWeekRow, newestWeekFirst } from '../../../utils/calendarWeeks'

export const syncWeekOf = ({ week, TaskId }: ReceiptSync['dataValues']) => calendarWeekRow(week, !!TaskId, 'MM/DD/YYYY')

/** Newest first. A week whose date cannot be read is left out. */
export const syncWeeksOf = (syncs: ReceiptSync[]) =>
  syncs
    .map(({ dataValues }) => syncWeekOf(dataValues))
    .filter(({ displayedDate }) => displayedDate)
    .sort(newestWeekFirst)
