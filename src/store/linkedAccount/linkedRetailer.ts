import type { LongSync } from '../../api/records/receipts'
import { readDate, wholeDaysBetween } from '../../utils/dates'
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

/** Undefined without a sync. One in the future was noted by a wrong clock, so its real day is unknown, too. */
export function daysSinceSync(date: SyncDate | undefined, now = Date.now()): number | undefined {
  const last = date && readSyncDate(date)
  return last && last.getTime() <= now ? wholeDaysBetween(last, now) : undefined
}

type Login = { id: string; previousStatus?: RetailerLinkStatus; hasSignedIn?: boolean }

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
  /** The logins that the user started and that go on, oldest first. */
  logins?: Login[]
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

/** A second try that starts while the first is still running takes over the status from before it. */
export const statusBeforeLogin = ({ status, logins }: LinkedRetailer = {}) =>
  status === 'LINKING' ? logins?.at(-1)?.previousStatus : status

/** The user is signing in to a shop without a link. Whatever Microblink holds for it by now is somebody else's. */
export function isAwaitingSignIn(retailer: LinkedRetailer = {}) {
  const wasLinked = ['LINKED', 'LOADING', 'ERROR'].includes(statusBeforeLogin(retailer) ?? '')
  return retailer.status === 'LINKING' && !wasLinked && !retailer.logins?.some(({ hasSignedIn }) => hasSignedIn)
}

/** Whether what Microblink holds for the shop is this user's own. */
export const hasOwnSignIn = (retailer: LinkedRetailer = {}) =>
  (retailer.status ?? 'UNLINKED') !== 'UNLINKED' && !isAwaitingSignIn(retailer)

/** Whether Rover has a link to end. The account of an earlier link is not its own any more. */
export const isHeldByRover = ({ account, status }: LinkedRetailer) => !!account && status !== 'UNLINKED'

/** A failure puts a previously linked retailer into the error state, and leaves any other unlinked. */
export const statusAfterFailure = (retailer?: LinkedRetailer): RetailerLinkStatus =>
  retailer?.hasEverLinked ? 'ERROR' : 'UNLINKED'

/**
 * The status when a login ends without a link. It stays if something else has set it, or if another login still will: a
 * newer one, or one whose sign-in has worked. The page of an older one may stay open for ever.
 */
export function statusAfterLogin(loginId: string, retailer: LinkedRetailer = {}, wasRefused = false) {
  const { status = 'UNLINKED', logins = [] } = retailer
  const place = logins.findIndex(({ id }) => id === loginId)
  const goesOn = logins.some(({ hasSignedIn }, index) => index > place || (hasSignedIn && index !== place))
  if (status !== 'LINKING' || goesOn) return status
  const { previousStatus = 'UNLINKED' } = logins[place] ?? {}
  return wasRefused || isLoggingIn(previousStatus) ? statusAfterFailure(retailer) : previousStatus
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
