import { analytics } from '../../analytics/analytics'
import type { BitlabsGameOffer, NativeOffer } from '../../api/records/offers'
import { openOutside } from '../../native/openInApp'
import type { RootState } from '../../store/rootReducer'
import { openOfferLink } from '../Offers/shared/openOfferLink'
import { openAdgemWall, openRevuWall } from '../Offers/shared/openOfferWall'
import { openAdjoeOfferWall, openBesitosOfferWall } from '../Offers/shared/useWallPress'
import type { GateDestination } from './gateRules'

const PREFIX = '[AndroidDataUsageAccessSuccess]'
const FLOW = 'app_usage_data_success'

function openBitlabsGame(offer: BitlabsGameOffer, { offerPosition }: GateDestination) {
  analytics.trackWithProperties('[BitlabsAPI] Link CTA clicked', {
    offer,
    offerId: offer.id,
    offerName: offer.anchor,
    link: offer.click_url,
    totalPoints: offer.total_points,
    offerPosition,
    flow: FLOW,
  })
  return !!offer.click_url && openOutside(offer.click_url)
}

const openNativeOffer = (offer: NativeOffer, { offerPosition, source }: GateDestination) =>
  openOfferLink(offer, source ?? '', { source, offerPosition, flow: FLOW })

/** Opens the wall or game that the user had picked. False if a game's link could not be opened; walls are not awaited. */
export async function openDestination(destination: GateDestination, state: RootState) {
  const { type, offer } = destination
  switch (type) {
    case 'bitlabs':
    case 'native':
      if (!offer) return false
      return 'anchor' in offer ? openBitlabsGame(offer, destination) : openNativeOffer(offer, destination)
    case 'adjoe':
      void openAdjoeOfferWall(PREFIX, state)
      break
    case 'besitos':
      openBesitosOfferWall(PREFIX, state)
      break
    case 'revu':
      analytics.track(`${PREFIX} Revu Clicked`)
      openRevuWall(state.auth.currentUser.id)
      break
    case 'adgem':
      analytics.track(`${PREFIX} AdGem Clicked`)
      openAdgemWall(state.auth.currentUser.id)
  }
  return true
}
