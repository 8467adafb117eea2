/** The actions that pay, or the free ones. Not built yet. */
export function OffersSection(_props: { type?: 'free'; hideTitle?: boolean }) {
  return null
}
