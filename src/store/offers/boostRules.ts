import type { BoostDetails, NativeOffer } from '../../api/records/offers'

type Boosted = { boostDetails?: BoostDetails }

const endOf = ({ boostDetails }: Boosted) =>
  (boostDetails?.isBoosted && Date.parse(boostDetails.boostEndsAt ?? '')) || Infinity

/** When the next boost of these offers ends, in milliseconds. A boost without an end lasts until the server ends it. */
export const nextBoostEnd = (offers: NativeOffer[]) =>
  offers.reduce((next, offer) => Math.min(next, endOf(offer)), Infinity)

const withoutBoost = <Item extends Boosted>(item: Item): Item => ({
  ...item,
  boostDetails: { isBoosted: false, boostMultiplier: 1 },
})

/** The offer as it pays now. */
export const afterEndedBoost = (offer: NativeOffer): NativeOffer =>
  endOf(offer) > Date.now() ? offer : { ...withoutBoost(offer), goals: offer.goals.map(withoutBoost) }
