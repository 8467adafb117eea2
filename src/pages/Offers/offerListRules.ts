import type { NativeOffer } from '../../api/records/offers'

const isBoosted = (offer: NativeOffer) => (offer.boostDetails?.boostMultiplier ?? 1) > 1

const isFree = (offer: NativeOffer) => offer.otherTags.some(({ name }) => name === 'free')

/** The paid offers: boosted ones first, then by the server's rank. */
export const paidOffersInOrder = (offers: NativeOffer[]) =>
  offers
    .filter((offer) => !isFree(offer))
    .sort((a, b) => Number(isBoosted(b)) - Number(isBoosted(a)) || (a.rank ?? 0) - (b.rank ?? 0))
