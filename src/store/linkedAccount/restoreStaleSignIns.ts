import type { RootState } from '../rootReducer'
import { isLoggingIn } from './linkedRetailer'
import { wasBeingUnlinked } from './restoreLinkedAccount'
import type { StaleSignInsState } from './staleSignInsSection'

const NONE: StaleSignInsState = { shops: [], signedInTo: [], inboxes: false }

type Copy = 'unreadable' | 'withoutSection' | 'complete'

/** A login or an unlink that ended with the app may have left a sign-in with Microblink. */
export function restoreStaleSignIns(
  { linkedAccount, staleSignIns }: Pick<RootState, 'linkedAccount' | 'staleSignIns'>,
  copy: Copy,
) {
  if (copy === 'unreadable') return { ...NONE, areLinksUnknown: true }
  const { shops, ...others } = copy === 'withoutSection' ? NONE : staleSignIns
  const interrupted = Object.entries(linkedAccount.linkedRetailers).filter(
    ([key, shop]) => wasBeingUnlinked(linkedAccount, key) || isLoggingIn(shop?.status),
  )
  return { ...others, shops: [...new Set([...shops, ...interrupted.map(([key]) => key)])] }
}
