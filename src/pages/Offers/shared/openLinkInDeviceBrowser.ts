import { analytics } from '../../../analytics/analytics'
import type { NativeOffer } from '../../../api/records/offers'
import { samePage } from '../../../utils/samePage'
import { normaliseSource } from './gameSource'
import { getNativeOfferUrl } from './offerLinks'
import { openedOffers } from './openedOffers'
import { openOfferAddress } from './openOfferAddress'

/** What the click's event adds when the offer is started from its page or from a tracking nudge. */
export const startProperties = ({ boostDetails, inProgress }: NativeOffer) => ({
  isBoosted: boostDetails?.isBoosted,
  boostMultiplier: boostDetails?.boostMultiplier,
  offerStatus: inProgress ? 'in_progress' : 'new',
})

/** Tracks the click and opens the offer's tracking link. Never rejects: false means that nothing opened. */
export async function openLinkInDeviceBrowser(offer: NativeOffer, source: string, properties?: object) {
  const isHere = samePage()
  const link = offer.link && (await getNativeOfferUrl(offer.link, source, offer.provider))
  if (!isHere()) return false
  analytics.trackWithProperties('[NativeOffers] Link CTA clicked', {
    offer,
    offerId: offer.id,
    offerName: offer.name,
    link,
    offerRate: offer.payout,
    source: normaliseSource(source),
    provider: offer.provider,
    recommendedGamesType: offer.recommendedGamesType,
    ...properties,
  })
  openedOffers.add(offer.id)
  return openOfferAddress(link)
}
