import type { RecentBill } from '../../api/records/bills'
import { weekdayOrDate } from '../../utils/formatDate'
import { shorten } from '../../utils/shorten'

/** A tenth of twelve such bills. */
const yearlySaving = (amount: number) => Math.round((amount * 12) / 10)

export function billTexts({ merchantName, name, amount, date }: RecentBill) {
  const day = weekdayOrDate(date, 'MM/DD')
  return {
    name: shorten(merchantName || name, 20),
    charge: day ? `$${amount} on ${day}` : `$${amount}`,
    saving: `$${yearlySaving(amount)} / year`,
  }
}
