/** The "Weekly Gaming Streak" card. Not built yet. */
export function GamingWeeklyCard() {
  return null
}
