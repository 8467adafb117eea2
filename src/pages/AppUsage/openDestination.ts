import type { RootState } from '../../store/rootReducer'
import { openBitlabsGame } from '../Offers/shared/openBitlabsGame'
import { openLinkInDeviceBrowser } from '../Offers/shared/openLinkInDeviceBrowser'
import { openOfferAddress } from '../Offers/shared/openOfferAddress'
import { openWall } from '../Offers/shared/useWallPress'
import type { GateDestination } from './gateRules'

const FLOW = 'app_usage_data_success'

/** Opens the wall or game that the user had picked. False if a game's link could not be opened. Awaits no wall. */
export async function openDestination({ type, offer, offerPosition, source }: GateDestination, state: RootState) {
  if (type === 'bitlabs' || type === 'native') {
    if (!offer) return openOfferAddress(undefined)
    if ('anchor' in offer) return openBitlabsGame(offer, { offerPosition, flow: FLOW })
    return openLinkInDeviceBrowser(offer, source ?? '', { offerPosition, flow: FLOW })
  }
  if (type) void openWall(type, '[AndroidDataUsageAccessSuccess]', state)
  return true
}
