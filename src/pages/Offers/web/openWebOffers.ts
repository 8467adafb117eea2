import { analytics } from '../../../analytics/analytics'
import { messageOf } from '../../../api/ApiError'
import { AdvertisingId } from '../../../native/AdvertisingId'
import { consentsForPartners } from '../../../store/dataGate/dataGateRules'
import { getWebNativeOfferUrl } from '../../../store/offers/offersOperations'
import { isGranted } from '../../../store/policyAuthorization/policyAuthorizationRules'
import type { RootState } from '../../../store/rootReducer'
import { flashFailure } from '../../../utils/flash'
import { os } from '../../../utils/platform'
import { samePage } from '../../../utils/samePage'
import { SECOND } from '../../../utils/time'
import { waitAtMost } from '../../../utils/timeouts'
import { withQuery } from '../../../utils/webAddress'
import { openOfferAddress } from '../shared/openOfferAddress'

const readDeviceId = () =>
  waitAtMost(3 * SECOND, AdvertisingId.read()).then(
    (info) => info?.id,
    () => undefined,
  )

async function webOffersAddress(getState: () => RootState) {
  const address = await getWebNativeOfferUrl()
  const deviceId = await readDeviceId()
  const isPersonalized = isGranted(consentsForPartners(getState()), 'personalized_ads')
  const game = getState().featuredGame.featuredGame?.game
  return withQuery(address, {
    platform: os,
    personalized_ads: isPersonalized,
    ...(game && { featured_offer_id: game.id }),
    ...(isPersonalized && deviceId && { device_id: deviceId }),
  })
}

/** Opens the server's web list of offers in the system browser. The advertising id goes along only with consent. */
export async function openWebOffers(getState: () => RootState) {
  analytics.track('[WebNativeOffers] View All Clicked')
  const isHere = samePage()
  try {
    const address = await webOffersAddress(getState)
    if (isHere()) await openOfferAddress(address)
  } catch (failure) {
    analytics.trackWithProperties('[WebNativeOffers] Error getting url', { error: messageOf(failure) })
    if (isHere()) flashFailure()
  }
}
