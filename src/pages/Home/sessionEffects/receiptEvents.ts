// Microblink collects receipts by itself, also while the app is in the background, and reports them as events.
import { analytics, type Properties } from '../../../analytics/analytics'
import { guarded } from '../../../analytics/crashLog'
import { describeFailure } from '../../../api/ApiError'
import {
  Microblink,
  type BackgroundSyncFailure,
  type CollectedReceipts,
  type MicroblinkReceipt,
  type SmoothSyncReceipts,
} from '../../../native/Microblink'
import type { Unsubscribe } from '../../../native/nativeModule'
import type { AppDispatch, AppThunk } from '../../../store/createAppAsyncThunk'
import { askGate } from '../../../store/dataGate/dataGateRules'
import {
  forceMicroblinkError,
  forceUnlink,
  microblinkReturnedZeroReceipts,
  smoothSyncCompleted,
} from '../../../store/linkedAccount/linkedAccountSection'
import { isLoggingIn } from '../../../store/linkedAccount/linkedRetailer'
import { roverRetailersOf } from '../../../store/linkedAccount/servingPartner'
import { signOutOfUnlinked } from '../../../store/linkedAccount/staleSignIns'
import { backgroundSyncResult } from '../../../store/linkedAccount/syncOperations'
import type { RootState } from '../../../store/rootReducer'
import { getRetailerById, getRetailerId, UNKNOWN_RETAILER } from '../../../utils/retailers/retailerIds'
import { sameUser } from '../../../utils/sameUser'
import { subscribeAll } from './subscribeAll'

type Handler<Event> = (event: Event, retailer: string) => AppThunk<Promise<void>>

export function listenForReceipts(dispatch: AppDispatch): Unsubscribe {
  const listener =
    <Event extends { retailer: number | string }>(handle: Handler<Event>) =>
    (event: Event) =>
      guarded('handleMicroblinkEvent', () => {
        analytics.identifyWithoutUserId()
        return dispatch(handle(event, getRetailerById(Number(event.retailer))))
      })

  return subscribeAll(
    () => Microblink.onBackgroundReceiptSyncFailure(listener(handleFailure)),
    () => Microblink.onBackgroundReceiptSync(listener(handleBackgroundSync)),
    () => Microblink.onSmoothSyncReceipt(listener(handleSmoothSync)),
  )
}

const track = (name: string, properties: Properties) => analytics.trackWithProperties(name, properties)

const handleFailure: Handler<BackgroundSyncFailure> = (event, retailer) => async (dispatch, getState) => {
  const same = sameUser()
  const report = { retailer, error: event.error, error_code: event.error_code }
  track('Background sync failed', report)
  if (retailer === UNKNOWN_RETAILER) {
    return track('Background sync failed with unknown retailer id', { retailer: event.retailer })
  }
  const record = () => getState().linkedAccount.linkedRetailers[retailer] ?? {}
  // It decides by itself. The failure may be of the last person's collection.
  const isLoginRunning = () => isLoggingIn(record().status)
  try {
    if (isLoginRunning()) return
    const isSignedOut = roverRetailersOf(getState()).includes(retailer) && (await signOutForRover(report))
    if (!same() || isLoginRunning()) return
    const { status = 'UNLINKED', hasEverLinked } = record()
    // A collection can fail after the user has unlinked its shop. That leaves nothing to repair.
    if (status === 'UNLINKED' && hasEverLinked) return
    // A sync that is still running does not bring the link back.
    if (isSignedOut) dispatch(forceUnlink({ retailer }))
    dispatch(forceMicroblinkError({ retailer }))
  } catch (failure) {
    track('Background sync failed', { error: describeFailure(failure) })
  }
}

/** Tells whether Microblink is signed out of a shop that Rover is to serve. */
async function signOutForRover(report: { retailer: string }) {
  const { retailer } = report
  const same = sameUser()
  track('Microblink background error for Rover-linked retailer: attempting unlink', report)
  const unlinkError = await unlink(retailer)
  if (!same()) return false
  if (unlinkError) track('Microblink unlink after background error failed', { retailer, unlinkError })
  else track('Microblink unlink after background error success', { retailer })
  return !unlinkError
}

/** Resolves with the error, if there was one. */
async function unlink(retailer: string) {
  try {
    return (await Microblink.unlinkRetailer(retailer, getRetailerId(retailer))) ? undefined : 'no result'
  } catch (failure) {
    return JSON.stringify(describeFailure(failure))
  }
}

const handleBackgroundSync: Handler<CollectedReceipts> = (event, retailer) => async (dispatch, getState) => {
  const { receipts, sessionId } = event
  const userId = getState().auth.currentUser.id
  // Purchases must not reach analytics: these events carry only the count.
  const report = { retailer, receipts: countReceipts(receipts), sessionId }
  if (retailer === UNKNOWN_RETAILER) {
    track('Background sync resolves with unknown retailer id', { ...report, retailer: event.retailer })
  }
  if (userId === null) return track('Background sync resolves before user id available', report)
  if (isUnwanted(getState(), retailer)) return dispatch(signOutOfUnlinked(retailer))
  await dispatch(backgroundSyncResult({ retailer, receipts, userId, sessionId }))
}

const handleSmoothSync: Handler<SmoothSyncReceipts> = (event, retailer) => async (dispatch, getState) => {
  const { receipts, sessionId, ordersRemainingInAccount } = event
  const userId = getState().auth.currentUser.id
  const receiptCount = countReceipts(receipts)
  if (retailer === UNKNOWN_RETAILER) {
    track('Smooth sync resolves with unknown retailer id', { retailer: event.retailer, sessionId })
  }
  track('Smooth Sync Callback', { retailer, receiptCount, ordersRemainingInAccount, sessionId })
  if (userId === null) return track('Smooth sync resolves before user id available', { retailer, sessionId })
  if (isUnwanted(getState(), retailer)) return dispatch(signOutOfUnlinked(retailer))

  const endsHistory = receiptCount === 0 && receipts.length <= 1
  if (endsHistory) {
    track('Smooth sync completed', { retailer, sessionId })
    dispatch(smoothSyncCompleted({ retailer }))
    dispatch(microblinkReturnedZeroReceipts({ retailer }))
  }
  track('Smooth Syncs Returned Receipts', { retailer })
  await dispatch(backgroundSyncResult({ retailer, receipts, userId, sessionId }))
}

/** The present user has not linked the shop, so its receipts are the last person's, or of a link that has ended. */
const isUnwanted = (state: RootState, retailer: string) =>
  retailer !== UNKNOWN_RETAILER &&
  askGate(state, 'receiptDelivery', { userId: state.auth.currentUser.id, retailer }) === 'no'

/** The SDK reports no receipts as an empty list, or as a list with one empty record. */
const countReceipts = (receipts: MicroblinkReceipt[]) =>
  Object.keys(receipts[0] ?? {}).length > 0 ? receipts.length : 0
