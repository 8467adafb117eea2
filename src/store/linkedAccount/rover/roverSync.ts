import { describeFailure } from '../../../api/ApiError'
import { timeoutOf } from '../../../api/records/appControls'
import { Rover, RoverDelegate, type RoverReceipt } from '../../../native/Rover'
import { addDays } from '../../../utils/dates'
import { sameUser } from '../../../utils/sameUser'
import type { AppThunk } from '../../createAppAsyncThunk'
import { isOutcomeOpen } from '../../sendOnce'
import { followLink } from '../followLink'
import type { LinkedRetailer } from '../linkedRetailer'
import { outcomeWithin, type RunOutcome, type ShowWaiting } from '../runOutcome'
import { followAccount } from './connections'
import { roverCollect } from './roverCollect'
import { createDelegateInstance, markRoverFailure, merchantOf, trackerFor, type Merchant } from './roverDelegate'
import { MANUAL_COLLECT_REWARD, manualRoverCollect } from './roverOperations'
import { collectOptions, wasCancelled } from './roverRules'
import { configureRover, NOT_CONFIGURED } from './roverSession'

/** Collects a linked account's receipts of the last `lookback` days, without a page. */
export const roverSync =
  (entry: LinkedRetailer, lookback: number): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const merchant = merchantOf(entry)
    if (!merchant) return
    const { retailer, merchantId } = merchant
    const { account } = entry
    const isWanted = dispatch(followLink('roverLinkedRetailers', retailer))
    const track = trackerFor(retailer)
    const delegate = dispatch(createDelegateInstance(merchant))
    const fromDate = addDays(Date.now(), -lookback).toISOString()
    const options = collectOptions({ account, merchantId, fromDate, allowUserInteractionRequired: false })
    const userId = getState().auth.currentUser.id

    track('Rover Auto Collect Attempt', { lookback })
    // A start without network says nothing about the link, so the status stays.
    if (!(await dispatch(configureRover()))) return track('Rover Auto Collect Error', { error: NOT_CONFIGURED })
    if (!isWanted()) return
    try {
      const context = { origin: 'sync', merchantId, retailer, account, userId, lookbackDays: lookback } as const
      await dispatch(roverCollect(options, delegate, context))
      track('Rover Sync Proceeds', { id: merchantId, uuid: delegate.uuid })
    } catch (failure) {
      track('Rover Auto Collect Error', { uuid: delegate.uuid, error: describeFailure(failure) })
      if (isWanted()) dispatch(markRoverFailure(retailer))
    }
  }

/** A collection that the user started and watches. It bypasses the coordinator. */
export const roverManualSync =
  (entry: LinkedRetailer, startDate: string, showWaiting: ShowWaiting): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const merchant = merchantOf(entry)
    if (!merchant) return
    const { retailer, merchantId } = merchant
    const isWanted = dispatch(followLink('roverLinkedRetailers', retailer))
    const track = trackerFor(retailer)
    const { outcome, settle } = outcomeWithin(timeoutOf(getState().zuvi.controls.syncTimeoutWindow))
    const delegate = dispatch(createManualDelegate(merchant, settle))
    function fail(error: unknown) {
      track('Rover Manual Collect Error', { uuid: delegate.uuid, error, startDate })
      settle({ end: 'failed' })
    }

    track('Rover Manual Collect Attempt')
    showWaiting({ retailer, reward: entry.hasEarnedLinkBonus ? 0 : MANUAL_COLLECT_REWARD }, outcome)
    if (!(await dispatch(configureRover())) || !isWanted()) return fail(NOT_CONFIGURED)
    try {
      const collection = { account: entry.account, merchantId, fromDate: startDate, allowUserInteractionRequired: true }
      await Rover.collect(collectOptions(collection), delegate)
      track('Rover Manual Sync Proceeds', { id: merchantId, uuid: delegate.uuid })
    } catch (failure) {
      if (isWanted()) dispatch(markRoverFailure(retailer))
      fail(describeFailure(failure))
    }
  }

/**
 * Posts once: the first batch that holds receipts, or else an empty list at the finish. The server hears of a
 * collection that ended with an error too, but the user is not told that it succeeded.
 */
const createManualDelegate =
  ({ retailer, merchantId }: Merchant, settle: (outcome: RunOutcome) => void): AppThunk<RoverDelegate> =>
  (dispatch) => {
    const same = sameUser()
    const track = trackerFor(retailer)
    const isWanted = dispatch(followLink('roverLinkedRetailers', retailer))
    let hasPosted = false

    async function post(results: RoverReceipt[]) {
      if (hasPosted || !same()) return
      hasPosted = true
      if (!isWanted()) return settle({ end: 'abandoned' })
      const callback = (pointsAwarded: number) => settle({ end: 'succeeded', pointsAwarded })
      const posted = await dispatch(manualRoverCollect({ retailer, results, callback }))
      if (!manualRoverCollect.rejected.match(posted)) return
      settle({ end: posted.meta.aborted || isOutcomeOpen(posted.error) ? 'abandoned' : 'failed' })
    }

    return new RoverDelegate({
      roverAccountDidLogin(_session, _oldAccount, newAccount, _password, _cookies, reply) {
        reply()
        dispatch(followAccount(retailer, { merchantId, account: newAccount }, isWanted))
      },
      roverDidCollect(sessionUUID, receipts) {
        if (hasPosted) return
        track('Rover Manual Collect Result', { result: 'Success', numberOfReceipts: receipts.length, sessionUUID })
        if (receipts.length > 0) void post(receipts)
      },
      roverDidFinish(_session, error) {
        if (error && !hasPosted) settle({ end: wasCancelled(error) ? 'cancelled' : 'failed' })
        void post([])
      },
    })
  }
