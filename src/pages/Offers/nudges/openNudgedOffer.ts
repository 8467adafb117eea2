import type { Routes } from '../../../hooks/navigation'
import { showFlash } from '../../../utils/flash'
import { samePage } from '../../../utils/samePage'
import { openOfferLink, startProperties } from '../shared/openOfferLink'

/** Opens the game's link as its details page would. Resolves to whether it opened, and tells the user if not. */
export async function openNudgedOffer(
  { offer, offerPosition, source }: Routes['AttNudgeGame'],
  screen: 'att_nudge_zuvi' | 'att_nudge_game',
) {
  const isHere = samePage()
  const hasOpened = await openOfferLink(offer, source, {
    ...startProperties(offer),
    offerPosition,
    flow: 'att_nudge',
    screen,
  })
  if (!hasOpened && isHere()) showFlash({ message: "The game couldn't be opened. Please try again.", type: 'danger' })
  return hasOpened
}
