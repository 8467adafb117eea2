export type BankFeeItem = {
  name: string
  /** A bare date or a time. */
  date: string
  /** Dollars; may be negative. */
  amount: number
  /** "FOREIGN", "OVERDRAFT", "BANKING", "ATM" or another text. */
  feeType?: string
}

export type BankFeeSummary = {
  /** The id of the bank's link. */
  itemId: string
  institutionName: string
  /** A PNG in base64, or "". */
  institutionLogo: string
  /** Dollars. */
  feeSum: number
  feeCount: number
  fees: BankFeeItem[]
}
