import { analytics } from '../../../analytics/analytics'
import { describeFailure } from '../../../api/ApiError'
import { timeoutOf } from '../../../api/records/appControls'
import { Rover, type RoverDelegate } from '../../../native/Rover'
import { flashFailure } from '../../../utils/flash'
import { RetailerLinkSource } from '../../../utils/retailers/retailerLinks'
import { sameUser } from '../../../utils/sameUser'
import type { AppThunk } from '../../createAppAsyncThunk'
import { generalError } from '../../modal/modalSection'
import { followLink } from '../followLink'
import { linkBonusOf } from '../linkBonus'
import { roverLinkChanged, roverUnlinkSuccess } from '../linkedAccountSection'
import type { LinkedRetailer } from '../linkedRetailer'
import { leaveMicroblink } from '../microblink/signIn'
import { outcomeWithin, type RunOutcome, type ShowWaiting } from '../runOutcome'
import { withUnlinkTimeout } from '../unlinkOperations'
import { expectAccount, ownAccountAt, removeStaleConnections } from './connections'
import { collectCoordinated, unusedCopyOf } from './roverCollect'
import { createDelegateInstance, markRoverFailure, merchantOf, trackerFor, type Merchant } from './roverDelegate'
import { collectOptions } from './roverRules'
import { configureRover, NOT_CONFIGURED } from './roverSession'

const USUAL_BONUS = 50
const HISTORY_YEARS = 2

const refuseEntry =
  (event: string, entry: LinkedRetailer): AppThunk =>
  (dispatch) => {
    analytics.trackWithProperties(event, { stateInfo: entry, error: 'No name or merchantId' })
    dispatch(generalError())
  }

/** Links a retailer through Rover and runs its first collection, which goes on after the login has succeeded. */
export const roverLogin =
  (entry: LinkedRetailer, source: RetailerLinkSource | undefined, showWaiting: ShowWaiting): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const merchant = merchantOf(entry)
    if (!merchant) return dispatch(refuseEntry('Rover Login Error', entry))
    const { retailer, merchantId } = merchant
    const state = getState()
    const isWanted = dispatch(followLink('roverLinkedRetailers', retailer))
    const { outcome, settle } = outcomeWithin(timeoutOf(state.zuvi.controls.linkTimeoutWindow))
    const previousStatus = state.linkedAccount.roverLinkedRetailers[retailer]?.status
    const delegate = dispatch(createDelegateInstance(merchant, { previousStatus, settle }))

    trackerFor(retailer)('Rover Login Attempt', { id: merchantId, source: source ?? RetailerLinkSource.UNKNOWN })
    const reward = linkBonusOf(state, retailer, { evenIfLinkedBefore: true, usualBonus: USUAL_BONUS })
    showWaiting({ retailer, reward }, outcome)
    const years = entry.finishedSmoothHistorical ? 0 : HISTORY_YEARS
    const hasStarted = await dispatch(startFirstCollection({ ...merchant, years, delegate, isWanted, outcome }))
    if (!hasStarted) settle({ end: isWanted() ? 'failed' : 'abandoned' })
  }

type Login = Merchant & {
  years: number
  delegate: RoverDelegate
  isWanted: () => boolean
  outcome: Promise<RunOutcome>
}

/** Tells whether Rover has taken the collection. If not, no event will reach the delegate. */
const startFirstCollection =
  (login: Login): AppThunk<Promise<boolean>> =>
  async (dispatch, getState) => {
    const { retailer, merchantId, years, delegate, isWanted, outcome } = login
    const track = trackerFor(retailer)
    const userId = getState().auth.currentUser.id
    const from = new Date()
    from.setFullYear(from.getFullYear() - years)
    const fromDate = from.toISOString()
    let used = delegate
    if (!(await dispatch(configureRover()))) return false
    try {
      const account = await dispatch(ownAccountAt(merchantId))
      if (!isWanted()) return false
      expectAccount(login, outcome)
      const options = collectOptions({ account, merchantId, fromDate, allowUserInteractionRequired: true })
      await collectCoordinated(options, used, { origin: 'login', merchantId, userId, lookbackDays: years * 365 }).catch(
        () => (isWanted() ? Rover.collect(options, (used = unusedCopyOf(delegate))) : undefined),
      )
    } catch (failure) {
      track('Rover Login and Collect Error', { uuid: used.uuid, error: describeFailure(failure) })
      return false
    }
    track('Rover Login Proceeds', { id: merchantId, uuid: used.uuid })
    return used.uuid !== undefined
  }

/** The shop has no link any more, at neither partner. */
export const endRoverLink =
  (retailer: string): AppThunk =>
  (dispatch) => {
    dispatch(roverUnlinkSuccess({ retailer }))
    dispatch(leaveMicroblink(retailer))
  }

/** Unlinks one account from Rover. Tells whether it is unlinked now, and shows an error if not. */
export const roverLogout =
  (entry: LinkedRetailer): AppThunk<Promise<boolean>> =>
  async (dispatch) => {
    const merchant = merchantOf(entry)
    if (!merchant) {
      dispatch(refuseEntry('Rover Logout Error', entry))
      return false
    }
    const { retailer, merchantId } = merchant
    const { account } = entry
    const same = sameUser()
    const track = trackerFor(retailer)
    function fail(error: unknown) {
      track('Rover Logout Error', { error })
      if (same()) flashFailure()
      return false
    }

    track('Rover Logout Attempt')
    if (!account) return fail('No account found')
    if (!(await dispatch(configureRover()))) return fail(NOT_CONFIGURED)
    if (same()) dispatch(roverLinkChanged({ retailer, isUnlinking: true }))
    try {
      await withUnlinkTimeout(Rover.remove({ account, merchantId }))
    } catch (failure) {
      if (same()) {
        dispatch(roverLinkChanged({ retailer, isUnlinking: false }))
        dispatch(markRoverFailure(retailer))
      }
      return fail(describeFailure(failure))
    }
    track('Rover Logout Success', { merchantId, accountName: account })
    if (!same()) return false
    dispatch(endRoverLink(retailer))
    // Rover may hold the account in other letter cases, too.
    void dispatch(removeStaleConnections(merchantId)).catch(() => {})
    return true
  }
