import { analytics } from '../../analytics/analytics'
import { describeFailure, messageOf } from '../../api/ApiError'
import { readAssignment } from '../../api/assignments'
import { Rover, type RoverDelegate } from '../../native/Rover'
import { ROVER_TO_ZUVI_NAME } from '../../utils/retailers/retailerIds'
import { linkBonusOf, RetailerLinkSource } from '../../utils/retailers/retailerLinks'
import { sameUser } from '../../utils/sameUser'
import type { AppThunk } from '../createAppAsyncThunk'
import { generalError } from '../modal/modalSection'
import { storeCredentials } from './credentials'
import { roverDidError, roverFullCollectionSuccess, roverLoginSuccess } from './linkedAccountSection'
import type { LinkedRetailer, RetailerLinkStatus } from './linkedRetailer'
import { creditLink, reportRoverLink } from './loginOperations'
import { autoRoverCollect } from './roverOperations'
import { collectOptions, needsUser, oldestDateOf, wasCancelled } from './roverRules'

const LINK_BONUS = 50
const HISTORY_YEARS = 2

type Merchant = { name: string; merchantId: number; retailer: string }

/** The UI callbacks that a login needs. */
export type LoginPages = { showWaiting(run: { retailer: string; reward: number }): void; leaveWaiting(): void }

/** Links a retailer through Rover and runs its first collection. The results reach the store as they come. */
export const roverLogin =
  (entry: LinkedRetailer, source: RetailerLinkSource | undefined, pages: LoginPages): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    const { name, merchantId } = entry
    if (!name || !merchantId) {
      analytics.trackWithProperties('Rover Login Error', { stateInfo: entry, error: 'No name or merchantId' })
      dispatch(generalError())
      return
    }
    const same = sameUser()
    const retailer = ROVER_TO_ZUVI_NAME(name.toLowerCase())
    const previousStatus = getState().linkedAccount.roverLinkedRetailers[retailer]?.status
    const delegate = dispatch(
      createDelegateInstance({ name, merchantId, retailer }, previousStatus, pages.leaveWaiting),
    )
    const from = new Date()
    if (!entry.finishedSmoothHistorical) from.setFullYear(from.getFullYear() - HISTORY_YEARS)

    analytics.trackWithProperties('Rover Login Attempt', {
      retailer,
      id: merchantId,
      source: source ?? RetailerLinkSource.UNKNOWN,
    })
    pages.showWaiting({ retailer, reward: entry.hasEarnedLinkBonus ? 0 : linkBonusOf(retailer, LINK_BONUS) })
    try {
      const account = (await Rover.connections()).find((held) => held.merchantId === merchantId)?.account
      if (!same()) return
      const options = collectOptions({
        account,
        merchantId,
        fromDate: from.toISOString(),
        allowUserInteractionRequired: true,
      })
      await Rover.collect(options, delegate)
      if (same())
        analytics.trackWithProperties('Rover Login Proceeds', { retailer, id: merchantId, uuid: delegate.uuid })
    } catch (failure) {
      const error = describeFailure(failure)
      if (same())
        analytics.trackWithProperties('Rover Login and Collect Error', { retailer, uuid: delegate.uuid, error })
    }
  }

/** Turns the events of one collection into store actions, until its user logs out. */
const createDelegateInstance =
  (merchant: Merchant, previousStatus: RetailerLinkStatus | undefined, onCancel: () => void): AppThunk<RoverDelegate> =>
  (dispatch, getState) => {
    const { retailer } = merchant
    const same = sameUser()
    const userId = getState().auth.currentUser.id
    const track = (event: string, sessionUUID: string, properties: object) =>
      same() && analytics.trackWithProperties(event, { retailer, sessionUUID, ...properties })

    return {
      roverDidInit: (_, scrapeRequest, reply) => reply(scrapeRequest),

      roverAccountDidLogin(session, { newAccount }, reply) {
        reply()
        if (!same()) return
        track('Rover Login Result', session, { result: 'Success' })
        dispatch(roverLoginSuccess({ retailer, account: newAccount }))
        void dispatch(creditLink(retailer, previousStatus))
        dispatch(reportRoverLink(retailer))
          .unwrap()
          .catch((failure: unknown) =>
            track('Error saving rover account link status', session, { error: messageOf(failure) }),
          )
        if (userId !== null) void storeConnectionInfo(merchant, userId)
      },

      roverDidCollect(session, receipts) {
        if (!same()) return
        const date = oldestDateOf(receipts)
        track('Rover Collect Result', session, { numberOfReceipts: receipts.length, oldestDateFound: date })
        dispatch(autoRoverCollect({ retailer, receipts, date }))
      },

      roverDidFinish(session, { error, userError }) {
        if (!same()) return
        if (!error) {
          track('Rover Full Collection Finished', session, { result: 'Success', error })
          dispatch(roverFullCollectionSuccess({ retailer }))
        } else if (wasCancelled(error)) {
          track('Rover Collect Cancelled', session, { error })
          onCancel()
        } else if (needsUser(error)) {
          track('Rover User Facing Error', session, { error, userError })
          dispatch(roverDidError({ retailer }))
        } else {
          track('Rover Login and Collect Error', session, { error })
          const selective = readAssignment(getState().experiment.experimentsV2.ROVER_ERROR_HANDLING_SELECTIVE)
          if (!selective.isExperimentEnabled) dispatch(roverDidError({ retailer }))
        }
      },
    }
  }

async function storeConnectionInfo({ name, merchantId }: Merchant, userId: number) {
  const connections = await Rover.connections().catch(() => [])
  for (const { account, password } of connections.filter((held) => held.merchantId === merchantId)) {
    await storeCredentials(name.toLowerCase(), userId, { email: account, password }).catch((failure: unknown) =>
      analytics.trackWithProperties('Error saving rover connection info', {
        error: describeFailure(failure),
        retailer: name,
      }),
    )
  }
}
