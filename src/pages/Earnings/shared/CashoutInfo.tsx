/** The content of the "How PTS work" sheet. Not built yet. */
export function CashoutInfo(_props: { closeCashoutInfo: () => void }) {
  return null
}
