import type { LongSync } from '../../api/records/receipts'
import { readDate } from '../../utils/dates'
import type { LoginFailureType } from '../../utils/retailers/retailerLinks'
import { RETAILER_ARRAY } from '../../utils/retailers/retailers'

/** "LINKING" is a login that the user started, "LOADING" one from stored credentials. */
export type RetailerLinkStatus = 'UNLINKED' | 'LINKING' | 'LOADING' | 'LINKED' | 'ERROR'

/** A day of the phone's calendar; `month` counts from 0. */
export type DayRecord = { year: number; month: number; day: number }

/** When a shop last synced: a day with Microblink, a time with Rover. */
export type SyncDate = DayRecord | string

export const readSyncDate = (date: SyncDate) =>
  typeof date === 'string' ? readDate(date) : new Date(date.year, date.month, date.day)

/** An absent flag counts as false, an absent count as 0, an absent status as "UNLINKED". */
export type LinkedRetailer = {
  status?: RetailerLinkStatus
  isSyncing?: boolean
  /** An unlink that is cut short by a restart holds. */
  isUnlinking?: boolean
  /** The newest sync that the user started, until the retailer is unlinked. */
  syncId?: string
  /** A manual sync has succeeded at least once. */
  hasReset?: boolean
  hasDoneLongSync?: boolean
  hasDoneSecondLongSync?: boolean
  longSyncs?: LongSync[]
  hasEarnedLinkBonus?: boolean
  /** Decides whether a failure leaves the retailer broken or merely unlinked. */
  hasEverLinked?: boolean
  hasEarnedWeeklyBonus?: boolean
  lastLoginFailureType?: LoginFailureType
  /** The newest login that the user started, and the one whose sign-in has worked: it may be an earlier one. */
  login?: { id: string; previousStatus?: RetailerLinkStatus; signedIn?: string }
  /** How often it was unlinked. See `followLink`. */
  unlinks?: number
  lastRefreshDate?: SyncDate
  lastSyncedAt?: string
  lastSyncType?: 'MANUAL' | 'BACKGROUND'
  lastPointsAwardedDate?: DayRecord | string
  /** The one-time collection of the account's history has finished. */
  finishedSmoothHistorical?: boolean
  numberOfTimesMicroblinkReturnsZero?: number
  userDismissedSyncCount?: number
  lastTimeSuggestedLink?: string

  // With Rover only
  name?: string
  merchantId?: number
  zuviName?: string
  account?: string
  isManualSyncing?: boolean
  furthestBack?: string
}

/** By retailer key. A retailer without a record is unlinked. */
export type LinkedRetailers = Partial<Record<string, LinkedRetailer>>

export const isLoggingIn = (status?: RetailerLinkStatus) => status === 'LINKING' || status === 'LOADING'

/** The user is signing in to a shop without a link. Whatever Microblink holds for it by now is somebody else's. */
export const isAwaitingSignIn = ({ status, login }: LinkedRetailer = {}) =>
  status === 'LINKING' && !login?.signedIn && !['LINKED', 'LOADING', 'ERROR'].includes(login?.previousStatus ?? '')

/** Whether what Microblink holds for the shop is this user's own. */
export const hasOwnSignIn = (retailer: LinkedRetailer = {}) =>
  (retailer.status ?? 'UNLINKED') !== 'UNLINKED' && !isAwaitingSignIn(retailer)

/** A failure puts a previously linked retailer into the error state, and leaves any other unlinked. */
export const statusAfterFailure = (retailer?: LinkedRetailer): RetailerLinkStatus =>
  retailer?.hasEverLinked ? 'ERROR' : 'UNLINKED'

/** A second try that starts while the first is still running takes over the status from before it. */
export const statusBeforeLogin = ({ status, login }: LinkedRetailer = {}) =>
  status === 'LINKING' && login ? login.previousStatus : status

/** Whether something else has set the status: an unlink, a login that ended meanwhile, or another that goes on. */
export function isDecided(loginId: string, { status, login }: LinkedRetailer = {}) {
  const { id = loginId, signedIn = id } = login ?? {}
  return status !== 'LINKING' || id !== loginId || signedIn !== loginId
}

/** An earlier login may have signed in, and still be waiting for the server. */
export const withLogin = (id: string, previousStatus?: RetailerLinkStatus, { status, login }: LinkedRetailer = {}) => ({
  id,
  previousStatus,
  signedIn: status === 'LINKING' ? login?.signedIn : undefined,
})

/** Of two logins that run at once, the other one goes on. */
export function withoutLogin(ended: string, { id, signedIn, ...login }: NonNullable<LinkedRetailer['login']>) {
  if (signedIn === ended) return { ...login, id }
  return { ...login, id: id === ended ? (signedIn ?? id) : id, signedIn }
}

/** The status after a login that failed for another reason than its credentials. */
export function statusAfterAbortedLogin(
  loginId: string,
  retailer?: LinkedRetailer,
  previous: RetailerLinkStatus = 'UNLINKED',
) {
  if (isDecided(loginId, retailer)) return retailer?.status ?? 'UNLINKED'
  return isLoggingIn(previous) ? statusAfterFailure(retailer) : previous
}

/** After an unlink, or a newer sync, the end of a sync says nothing about the link, which may be a new one. */
export const isLatestSync = (syncId: string, retailer?: LinkedRetailer) => retailer?.syncId === syncId

const unlinked = (): LinkedRetailer => ({
  status: 'UNLINKED',
  isSyncing: false,
  hasReset: false,
  hasDoneLongSync: false,
  longSyncs: [],
  hasEarnedLinkBonus: false,
})

export const RETAILER_BASE: LinkedRetailers = Object.fromEntries(RETAILER_ARRAY.map((key) => [key, unlinked()]))

export function today(): DayRecord {
  const now = new Date()
  return { year: now.getFullYear(), month: now.getMonth(), day: now.getDate() }
}
