const POINT_AMOUNT = /([\d,]+\s*pts(?:\/(?:week|receipt|month|purchase))?)/i

/** Cuts a text at its point amounts, such as "5 pts/week". The pieces together are the whole text. */
export const splitAtPointAmounts = (text: string) =>
  text.split(POINT_AMOUNT).map((piece, index) => ({ piece, isAmount: index % 2 === 1 }))
