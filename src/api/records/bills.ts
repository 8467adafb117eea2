import { listOf, record, required, text, type Infer } from '../fields'

const RecentBill = record({
  id: required.id,
  merchantName: text,
  name: text,
  /** Dollars. */
  amount: required.number,
  date: text,
})
export type RecentBill = Infer<typeof RecentBill>

export const RecentBillsAnswer = record({ cableBills: listOf(RecentBill), telecomBills: listOf(RecentBill) })
