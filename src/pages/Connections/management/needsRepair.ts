import type { Routes } from '../../../hooks/navigation'
import { healthStatusOf } from '../../../store/health/healthPlatforms'
import { isRetailerLinked } from '../../../store/linkedAccount/servingPartner'
import type { RootState } from '../../../store/rootReducer'

/** Whether the link is broken now. What the opener knew counts only for a card that the store no longer has. */
export function needsRepair(state: RootState, link: Routes['DataLinkManagement']) {
  const { accountType, retailer = '', plaidLinkId, showRelinkButton = true } = link
  if (accountType === 'retailer') return !isRetailerLinked(state, retailer)
  if (accountType !== 'plaid') return healthStatusOf(state) !== 'LINKED'
  return state.linkedAccount.plaidLinks.find(({ id }) => id === plaidLinkId)?.isExpired ?? showRelinkButton
}
