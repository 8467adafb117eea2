/** The receipt challenges of the user's cohort. Not built yet. */
export function ReceiptChallengeSection(_props: { hideTitle?: boolean }) {
  return null
}
