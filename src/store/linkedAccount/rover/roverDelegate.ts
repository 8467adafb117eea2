import { analytics } from '../../../analytics/analytics'
import { describeFailure, messageOf } from '../../../api/ApiError'
import { readAssignment } from '../../../api/assignments'
import { Rover, RoverDelegate } from '../../../native/Rover'
import { isSameAddress } from '../../../utils/email'
import { ROVER_TO_ZUVI_NAME } from '../../../utils/retailers/retailerIds'
import { sameUser } from '../../../utils/sameUser'
import type { AppThunk } from '../../createAppAsyncThunk'
import { storeCredentials } from '../credentials'
import { followLink } from '../followLink'
import { roverDidError, roverFullCollectionSuccess, roverLoginSuccess } from '../linkedAccountSection'
import type { LinkedRetailer, RetailerLinkStatus } from '../linkedRetailer'
import { leaveMicroblink } from '../microblink/signIn'
import { creditLink, reportRoverLink } from '../reportLink'
import type { RunOutcome } from '../runOutcome'
import { followAccount } from './connections'
import { autoRoverCollect } from './roverOperations'
import { needsUser, oldestDateOf, wasCancelled } from './roverRules'

export type Merchant = { name: string; merchantId: number; retailer: string }

/** Undefined for a record that did not come from Rover's list of merchants. */
export const merchantOf = ({ name, merchantId }: LinkedRetailer): Merchant | undefined =>
  name && merchantId ? { name, merchantId, retailer: ROVER_TO_ZUVI_NAME(name.toLowerCase()) } : undefined

/** Tracks events about a retailer until the present user leaves. */
export function trackerFor(retailer: string) {
  const same = sameUser()
  return (event: string, properties?: object) => {
    if (same()) analytics.trackWithProperties(event, { retailer, ...properties })
  }
}

/** For a failure that a new sign-in may not repair. With selective error handling the retailer keeps its status. */
export const markRoverFailure =
  (retailer: string): AppThunk =>
  (dispatch, getState) => {
    const selective = readAssignment(getState().experiment.experimentsV2.ROVER_ERROR_HANDLING_SELECTIVE)
    if (!selective.isExperimentEnabled) dispatch(roverDidError({ retailer }))
  }

/** `settle` is called at the login and at the finish; the first call counts. */
type WatchedLogin = { previousStatus?: RetailerLinkStatus; settle: (outcome: RunOutcome) => void }

/** Turns the events of a login or an automatic sync into store actions, until the user leaves or unlinks the shop. */
export const createDelegateInstance =
  (merchant: Merchant, login?: WatchedLogin): AppThunk<RoverDelegate> =>
  (dispatch, getState) => {
    const { retailer, merchantId } = merchant
    const userId = getState().auth.currentUser.id
    const trackForUser = trackerFor(retailer)
    const track = (event: string, sessionUUID: string, properties: object) =>
      trackForUser(event, { sessionUUID, ...properties })
    const isWanted = dispatch(followLink('roverLinkedRetailers', retailer))
    let hasLoggedIn = false

    return new RoverDelegate({
      roverAccountDidLogin(session, _oldAccount, newAccount, _password, _cookies, reply) {
        reply()
        dispatch(followAccount(retailer, { merchantId, account: newAccount }, isWanted))
        if (!isWanted()) return login?.settle({ end: 'abandoned' })
        if (hasLoggedIn) return
        hasLoggedIn = true
        track('Rover Login Result', session, { result: 'Success' })
        // An earlier try may have repaired the link already.
        const isBroken = getState().linkedAccount.roverLinkedRetailers[retailer]?.status === 'ERROR'
        dispatch(roverLoginSuccess({ retailer, account: newAccount }))
        dispatch(leaveMicroblink(retailer))
        void dispatch(creditLink(retailer, isBroken ? login?.previousStatus : undefined))
        dispatch(reportRoverLink(retailer))
          .unwrap()
          .catch((failure: unknown) =>
            track('Error saving rover account link status', session, { error: messageOf(failure) }),
          )
        if (userId !== null) void storeConnectionInfo(merchant, newAccount, userId)
        login?.settle({ end: 'succeeded' })
      },

      roverDidCollect(session, receipts) {
        if (!isWanted()) return
        const date = oldestDateOf(receipts)
        track('Rover Collect Result', session, { numberOfReceipts: receipts.length, oldestDateFound: date })
        void dispatch(autoRoverCollect({ retailer, receipts, date }))
      },

      roverDidFinish(session, error, userError) {
        if (!isWanted()) return login?.settle({ end: 'abandoned' })
        if (!error) {
          track('Rover Full Collection Finished', session, { result: 'Success', error })
          dispatch(roverFullCollectionSuccess({ retailer }))
        } else if (wasCancelled(error)) {
          track('Rover Collect Cancelled', session, { error })
        } else if (needsUser(error)) {
          track('Rover User Facing Error', session, { error, userError })
          dispatch(roverDidError({ retailer }))
        } else {
          track('Rover Login and Collect Error', session, { error })
          dispatch(markRoverFailure(retailer))
        }
        login?.settle({ end: wasCancelled(error) ? 'cancelled' : 'failed' })
      },
    })
  }

async function storeConnectionInfo({ name, merchantId }: Merchant, email: string, userId: number) {
  const connections = await Rover.connections().catch(() => [])
  const connection = connections.find((held) => held.merchantId === merchantId && isSameAddress(held.account, email))
  if (!connection) return
  const { password } = connection
  await storeCredentials(name.toLowerCase(), userId, { email, password }).catch((failure: unknown) =>
    analytics.trackWithProperties('Error saving rover connection info', {
      error: describeFailure(failure),
      retailer: name,
    }),
  )
}
