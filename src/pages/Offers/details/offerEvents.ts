import { analytics } from '../../../analytics/analytics'
import type { NativeOffer } from '../../../api/records/offers'

export function trackOfferEvent(event: string, { id, name, provider }: NativeOffer, properties?: object) {
  analytics.trackWithProperties(`[NativeOffers] ${event}`, { offerId: id, offerName: name, provider, ...properties })
}
