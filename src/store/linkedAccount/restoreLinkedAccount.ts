import { isRecord } from '../../utils/records'
import type { LinkedAccountState } from './linkedAccountSection'
import {
  hasOwnSignIn,
  isLoggingIn,
  statusAfterFailure,
  type LinkedRetailer,
  type LinkedRetailers,
} from './linkedRetailer'

/** An unlink ends the shop's link at both partners, also when the app was closed before it had worked. */
export const wasBeingUnlinked = (
  { linkedRetailers, roverLinkedRetailers }: Pick<LinkedAccountState, 'linkedRetailers' | 'roverLinkedRetailers'>,
  key: string,
) => !!(linkedRetailers[key]?.isUnlinking || roverLinkedRetailers[key]?.isUnlinking)

function restoreRetailer(retailer: LinkedRetailer, wasUnlinked: boolean): LinkedRetailer {
  return {
    ...retailer,
    logins: undefined,
    ...(isLoggingIn(retailer.status) && { status: hasOwnSignIn(retailer) ? statusAfterFailure(retailer) : 'UNLINKED' }),
    ...(wasUnlinked && { status: 'UNLINKED', isUnlinking: false }),
    ...(retailer.isSyncing && { isSyncing: false }),
    ...(retailer.isManualSyncing && { isManualSyncing: false }),
  }
}

function restoreRetailers(retailers: LinkedRetailers, stored: LinkedAccountState): LinkedRetailers {
  const records = Object.entries(retailers).flatMap(([key, retailer]) =>
    isRecord(retailer) ? [[key, restoreRetailer(retailer, wasBeingUnlinked(stored, key))]] : [],
  )
  return Object.fromEntries(records)
}

/** Drops invalid entries from the persisted section, and clears the flags of work that ended with the app. */
export const restoreLinkedAccount = (stored: LinkedAccountState): LinkedAccountState => ({
  ...stored,
  isLoading: false,
  linkedRetailers: restoreRetailers(stored.linkedRetailers, stored),
  roverLinkedRetailers: restoreRetailers(stored.roverLinkedRetailers, stored),
})
