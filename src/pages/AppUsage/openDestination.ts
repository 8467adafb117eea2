import type { RootState } from '../../store/rootReducer'
import { openBitlabsGame } from '../Offers/shared/openBitlabsGame'
import { openLinkInDeviceBrowser } from '../Offers/shared/openLinkInDeviceBrowser'
import { openOfferAddress } from '../Offers/shared/openOfferAddress'
import { openWall } from '../Offers/shared/useWallPress'
import type { GateDestination } from './gateRules'

const FLOW = 'app_usage_data_success'

/** Opens the game that the user had picked. False if its link could not be opened. */
async function openGame({ offer, offerPosition, source }: GateDestination) {
  if (!offer) return openOfferAddress(undefined)
  if ('anchor' in offer) return openBitlabsGame(offer, { offerPosition, flow: FLOW })
  return openLinkInDeviceBrowser(offer, source ?? '', { offerPosition, flow: FLOW })
}

/** Opens the wall or game that the user had picked, with Home behind it. */
export async function openDestination(destination: GateDestination, state: RootState, goHome: () => void) {
  const { type } = destination
  if (type === 'bitlabs' || type === 'native') {
    if (await openGame(destination)) goHome()
    return
  }
  // Home first: a wall that takes a while to start opens only over the page on which it was begun.
  goHome()
  if (type) void openWall(type, '[AndroidDataUsageAccessSuccess]', state)
}
