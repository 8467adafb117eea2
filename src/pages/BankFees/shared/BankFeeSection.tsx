/** The fees that each bank has charged. Not built yet. */
export function BankFeeSection(_props: { hideTitle?: boolean }) {
  return null
}
