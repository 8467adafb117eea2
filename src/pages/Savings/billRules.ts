import type { RecentBill } from '../../api/records/bills'
import { weekdayOrDate } from '../../utils/formatDate'
import { shorten } from '../../utils/shorten'

/** A tenth of twelve such bills. */
const yearlySaving = (amount: number) => Math.round((amount * 12) / 10)

export const billTexts = ({ merchantName, name, amount, date }: RecentBill) => ({
  name: shorten(merchantName || name, 20),
  charge: `$${amount} on ${weekdayOrDate(date, 'MM/DD')}`,
  saving: `$${yearlySaving(amount)} / year`,
})
