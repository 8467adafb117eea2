import type { CashbackOffers, MerchantOffer } from '../../api/records/cashback'
import { getImageUrlForDevice } from '../../components/pictures/imageForDevice'
import { rateText, trackedLink } from './cashbackRules'

const NAME_LENGTH = 16

export type OfferDisplayItem = ReturnType<typeof formatOfferForDisplay>

export function formatOfferForDisplay(offer: MerchantOffer) {
  const merchantName = offer.merchant_name.slice(0, NAME_LENGTH)
  const rate = rateText(offer.offers)
  return {
    merchantName,
    icon_url: getImageUrlForDevice(offer.merchant_icon_url),
    rateText: rate,
    merchantId: offer.merchant_id,
    promotedTitle: offer.promotedBannerTitle || merchantName,
    promotedSubtitle: offer.promotedBannerSubtitle || rate,
  }
}

export const formatOffersForDisplay = (offers: MerchantOffer[]) => offers.map(formatOfferForDisplay)

/** The links reported here carry the default publisher reference, even if an offer has its own. */
export const formatOffersForAnalytics = (reply: CashbackOffers) =>
  reply.merchantOffers.map((offer) => ({
    ...formatOfferForDisplay(offer),
    link: trackedLink(reply, offer, reply.btn_pub_ref),
  }))
