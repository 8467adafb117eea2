/** The "Surprise Offer" card, during its deal window. Not built yet. */
export function RoktDealTaskItem() {
  return null
}
