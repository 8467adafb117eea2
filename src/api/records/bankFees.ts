import { listOf, listOrEmpty, maybe, number, record, required, text, type Infer } from '../fields'

const BankFeeItem = record({
  name: text,
  /** A bare date or a time. */
  date: text,
  /** Dollars; may be negative. */
  amount: number,
  /** "FOREIGN", "OVERDRAFT", "BANKING", "ATM" or another text. */
  feeType: maybe(required.text),
})
export type BankFeeItem = Infer<typeof BankFeeItem>

const BankFeeSummary = record({
  /** The id of the bank's link. */
  itemId: required.id,
  institutionName: text,
  /** A PNG in base64, or "". */
  institutionLogo: text,
  /** Dollars. */
  feeSum: required.number,
  feeCount: number,
  fees: listOrEmpty(BankFeeItem),
})
export type BankFeeSummary = Infer<typeof BankFeeSummary>

export const BankFeeSummaries = listOf(BankFeeSummary)
