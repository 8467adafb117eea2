const POINT_AMOUNT = /([\d,]+\s*pts(?:\/(?:week|receipt|month|purchase))?)/i

/** Splits a string at its point amounts, such as "5 pts/week". Joining the pieces gives the original string. */
export const splitAtPointAmounts = (text: string) =>
  text.split(POINT_AMOUNT).map((piece, index) => ({ piece, isAmount: index % 2 === 1 }))
