import { useNavigation } from '@react-navigation/native'
import { analytics } from '../../../analytics/analytics'
import type { NativeOffer } from '../../../api/records/offers'
import { useOnePress } from '../../../hooks/useOnePress'

/** Empty for a press on "View All". Positions count from 1. */
export type OfferClick = { offerId?: number; offerName?: string; offerPosition?: number }

type PageParams = Omit<ReactNavigation.RootParamList['NativeOfferDetailsPage'], 'offerId'>

/** Tracks the press on an offer's card and opens the offer's page. `properties` add to the event, or override it. */
export function useOpenOffer() {
  const navigation = useNavigation()
  const press = useOnePress()

  return press((offer: NativeOffer, params: PageParams, properties?: object) => {
    const { type: _, ...click } = params
    analytics.trackWithProperties('[NativeOffers] List Item CTA clicked', {
      offerId: offer.id,
      offerName: offer.name,
      provider: offer.provider,
      isBoosted: offer.boostDetails?.isBoosted,
      boostMultiplier: offer.boostDetails?.boostMultiplier,
      ...click,
      ...properties,
    })
    navigation.navigate('NativeOfferDetailsPage', { offerId: offer.id, ...params })
  })
}
