const POINT_AMOUNT = String.raw`[\d,]+\s*pts(?:/(?:week|receipt|month|purchase))?`

function splitterFor(pattern: string) {
  const separator = new RegExp(`(${pattern})`, 'i')
  return (text: string) => text.split(separator).map((piece, index) => ({ piece, isAmount: index % 2 === 1 }))
}

/** Splits a string at its point amounts, such as "5 pts/week". Joining the pieces gives the original string. */
export const splitAtPointAmounts = splitterFor(POINT_AMOUNT)

/** The same, and "automatic pts" counts as an amount too. */
export const splitAtRewards = splitterFor(String.raw`${POINT_AMOUNT}|automatic\s+pts`)
