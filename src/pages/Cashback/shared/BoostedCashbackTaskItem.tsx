/** The "Daily Boost" list of promoted cashback offers. Not built yet. */
export function BoostedCashbackTaskItem() {
  return null
}
