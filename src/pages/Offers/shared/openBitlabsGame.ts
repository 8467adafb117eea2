import { analytics } from '../../../analytics/analytics'
import type { BitlabsGameOffer } from '../../../api/records/offers'
import { openOfferAddress } from './openOfferAddress'

/** Tracks the click and opens the game's link. Never rejects: false means that nothing opened. */
export async function openBitlabsGame(offer: BitlabsGameOffer, properties: object) {
  analytics.trackWithProperties('[BitlabsAPI] Link CTA clicked', {
    offer,
    offerId: offer.id,
    offerName: offer.anchor,
    link: offer.click_url,
    totalPoints: offer.total_points,
    ...properties,
  })
  return openOfferAddress(offer.click_url)
}
