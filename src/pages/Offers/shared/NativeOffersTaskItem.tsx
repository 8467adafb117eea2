/** Empty for a press on "View All". Positions count from 1. */
export type OfferClick = { offerId?: number; offerName?: string; offerPosition?: number }

type Props = { type: 'games' | 'actions'; maxItemCap?: number; onClickOffer?: (click: OfferClick) => void }

/** The place of the list of native games or offers. It draws nothing yet. */
export function NativeOffersTaskItem(_props: Props) {
  return null
}
