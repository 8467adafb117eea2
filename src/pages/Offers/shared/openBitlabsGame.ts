import { analytics } from '../../../analytics/analytics'
import type { BitlabsGameOffer } from '../../../api/records/offers'
import { openOutside } from '../../../native/openInApp'

/** Tracks the click and hands the game's link to the system. Never rejects: false means that nothing opened. */
export async function openBitlabsGame(offer: BitlabsGameOffer, properties: object) {
  analytics.trackWithProperties('[BitlabsAPI] Link CTA clicked', {
    offer,
    offerId: offer.id,
    offerName: offer.anchor,
    link: offer.click_url,
    totalPoints: offer.total_points,
    ...properties,
  })
  return !!offer.click_url && openOutside(offer.click_url)
}
