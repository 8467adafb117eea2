import { openOutside } from '../../../native/openInApp'
import { showFlash } from '../../../utils/flash'
import { samePage } from '../../../utils/samePage'
import { SECOND } from '../../../utils/time'
import { waitAtMost } from '../../../utils/timeouts'

/** Some systems answer only when the user is back in the app. */
const OPENER_LIMIT = 3 * SECOND

/** Hands an offer's link to the system. Never rejects: false means that nothing opened, which a message has said. */
export async function openOfferAddress(link: string | undefined) {
  const isHere = samePage()
  const hasOpened = !!link && ((await waitAtMost(OPENER_LIMIT, openOutside(link))) ?? true)
  if (!hasOpened && isHere()) showFlash({ message: "The link couldn't be opened. Please try again.", type: 'danger' })
  return hasOpened
}
