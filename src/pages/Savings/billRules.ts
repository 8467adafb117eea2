import type { RecentBill } from '../../api/records/bills'
import { startOfDay, wholeDaysBetween } from '../../utils/dates'
import { formatDate } from '../../utils/formatDate'
import { truncate } from '../../utils/truncate'

function billDate(date: string) {
  const daysAhead = wholeDaysBetween(startOfDay(), startOfDay(date))
  return formatDate(date, daysAhead >= 2 && daysAhead <= 6 ? 'dddd' : 'MM/DD')
}

/** A tenth of twelve such bills. */
const yearlySaving = (amount: number) => Math.round((amount * 12) / 10)

export const billTexts = ({ merchantName, name, amount, date }: RecentBill) => ({
  name: truncate(merchantName || name, 20),
  charge: `$${amount} on ${billDate(date)}`,
  saving: `$${yearlySaving(amount)} / year`,
})
