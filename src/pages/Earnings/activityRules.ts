import type { PendingCashback } from '../../api/records/cashback'
import type { TaskRecord } from '../../api/records/task'
import * as types from '../../api/records/taskTypes'
import { startOfDay, wholeDaysBetween, type Moment } from '../../utils/dates'
import { weekdayOrDate } from '../../utils/formatDate'
import { groupedPoints, wholeDollars } from '../../utils/points'

export type ActivityItem = TaskRecord

/** What a row of the earnings page says. */
export type Activity = {
  title: string
  subtitle: string
  badge?: 'REFERRAL' | 'CLAIMED' | 'PENDING'
  points?: { text: string; tone: 'earned' | 'paidOut' | 'pending' }
}

const BOOST = '💸 Boost'
const NEAR_DAYS: Partial<Record<number, string>> = { [-1]: 'Yesterday', 0: 'Today', 1: 'Tomorrow' }

/** Empty for a date that cannot be read. */
export function dateLabel(date: Moment): string {
  const daysAhead = wholeDaysBetween(startOfDay(), startOfDay(date))
  const text = weekdayOrDate(date, 'MMM DD')
  return text && (NEAR_DAYS[daysAhead] ?? text)
}

const roundedPrice = (dollars: number) => `$${wholeDollars(dollars)}`

function labelOf({ type, description, Transaction, Receipt, commissionTransaction }: ActivityItem): string {
  switch (type) {
    case types.TASK_TYPE_CASHOUT:
      return description
    case types.TASK_TYPE_TRANSACTION:
    case types.TASK_TYPE_TRANSACTION_SURVEY:
      return Transaction ? roundedPrice(Transaction.amount) : ''
    case types.TASK_TYPE_RECEIPT_SCAN:
    case types.TASK_TYPE_RECEIPT_ACTIVATION_BONUS:
      return '📸'
    case types.TASK_TYPE_CASHBACK_V2:
      return commissionTransaction ? roundedPrice(commissionTransaction.orderTotal / 100) : ''
    case types.TASK_TYPE_EMAIL_RECEIPT:
      return Receipt?.total ? `E-Receipt - ${roundedPrice(Receipt.total)}` : 'E-Receipt'
    default:
      return 'Bonus'
  }
}

function subtitleOf(task: ActivityItem): string {
  const receiptDate = task.type === types.TASK_TYPE_EMAIL_RECEIPT ? task.Receipt?.receiptDate : undefined
  const line = `${labelOf(task)} - ${dateLabel(receiptDate ?? task.createdAt)}`
  return task.type === types.TASK_TYPE_CASHBACK_V2 ? `${line} - ${BOOST}` : line
}

function badgeOf({ type, isCompleted }: ActivityItem): Activity['badge'] {
  if (type === types.TASK_TYPE_REFERRAL) return 'REFERRAL'
  if (!isCompleted) return 'PENDING'
  return type === types.TASK_TYPE_CASHOUT ? undefined : 'CLAIMED'
}

function pointsOf({ amount, isCompleted }: ActivityItem): Activity['points'] {
  const text = `${groupedPoints(amount)} pts`
  if (amount < 0) return { text, tone: 'paidOut' }
  if (!isCompleted) return { text, tone: 'pending' }
  return amount > 0 ? { text: `+${text}`, tone: 'earned' } : undefined
}

export const activityOfTask = (task: ActivityItem): Activity => ({
  title: task.type === types.TASK_TYPE_CASHOUT ? 'Cashout' : task.description,
  subtitle: subtitleOf(task),
  badge: badgeOf(task),
  points: pointsOf(task),
})

export const activityOfCashback = ({ merchantName, amount, date, points }: PendingCashback): Activity => ({
  title: merchantName || 'Boost',
  subtitle: `${roundedPrice(amount / 100)} - ${dateLabel(date)} - ${BOOST}`,
  badge: 'PENDING',
  points: { text: `${groupedPoints(points)} pts`, tone: 'pending' },
})
