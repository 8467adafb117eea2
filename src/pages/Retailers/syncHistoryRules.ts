import type { ReceiptSync } from '../../api/records/receipts'
import { calendarWeekRow } from '../../utils/calendarWeeks'

export const syncWeekOf = ({ week, TaskId }: ReceiptSync['dataValues']) => calendarWeekRow(week, !!TaskId, 'MM/DD/YYYY')
