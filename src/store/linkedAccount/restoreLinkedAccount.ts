import { isRecord } from '../../utils/records'
import type { LinkedAccountState } from './linkedAccountSection'
import {
  hasOwnSignIn,
  isLoggingIn,
  statusAfterFailure,
  type LinkedRetailer,
  type LinkedRetailers,
} from './linkedRetailer'

function restoreRetailer(retailer: LinkedRetailer): LinkedRetailer {
  return {
    ...retailer,
    logins: undefined,
    ...(isLoggingIn(retailer.status) && { status: hasOwnSignIn(retailer) ? statusAfterFailure(retailer) : 'UNLINKED' }),
    ...(retailer.isUnlinking && { status: 'UNLINKED', isUnlinking: false }),
    ...(retailer.isSyncing && { isSyncing: false }),
    ...(retailer.isManualSyncing && { isManualSyncing: false }),
  }
}

function restoreRetailers(stored: LinkedRetailers): LinkedRetailers {
  const records = Object.entries(stored).flatMap(([key, retailer]) =>
    isRecord(retailer) ? [[key, restoreRetailer(retailer)]] : [],
  )
  return Object.fromEntries(records)
}

/** Drops invalid entries from the persisted section, and clears the flags of work that ended with the app. */
export const restoreLinkedAccount = (stored: LinkedAccountState): LinkedAccountState => ({
  ...stored,
  isLoading: false,
  linkedRetailers: restoreRetailers(stored.linkedRetailers),
  roverLinkedRetailers: restoreRetailers(stored.roverLinkedRetailers),
})
