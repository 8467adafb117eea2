import type { Routes } from '../../../hooks/navigation'
import { showFlash } from '../../../utils/flash'
import { sameUser } from '../../../utils/sameUser'
import { openOfferLink } from '../shared/openOfferLink'

/** Opens the game's link as its details page would. Resolves to whether it opened, and tells the user if not. */
export async function openNudgedOffer(
  { offer, offerPosition, source }: Routes['AttNudgeGame'],
  screen: 'att_nudge_zuvi' | 'att_nudge_game',
) {
  const same = sameUser()
  const hasOpened = await openOfferLink(offer, source, {
    isBoosted: offer.boostDetails?.isBoosted,
    boostMultiplier: offer.boostDetails?.boostMultiplier,
    offerStatus: offer.inProgress ? 'in_progress' : 'new',
    offerPosition,
    flow: 'att_nudge',
    screen,
  })
  if (!hasOpened && same()) showFlash({ message: 'The game could not be opened. Please try again.', type: 'danger' })
  return hasOpened
}
