/** Receipt scanning and the linked retailers. Not built yet. */
export function ReceiptSection(_props: { hideTitle?: boolean; showAllLinkedRetailers?: boolean }) {
  return null
}
