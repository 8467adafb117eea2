/** The "Your Savings" cards. Not built yet. */
export function PersonalizationSection(_props: { hideTitle?: boolean }) {
  return null
}
