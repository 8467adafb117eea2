import { messageOf } from '../../../api/ApiError'
import type { RoverConnection } from '../../../native/Rover'
import { isRecord } from '../../../utils/records'
import { forSameUser } from '../../../utils/sameUser'
import { MINUTE } from '../../../utils/time'
import type { AppDispatch, AppThunk } from '../../createAppAsyncThunk'
import type { RootState } from '../../rootReducer'
import type { LinkedRetailer } from '../linkedRetailer'
import { isAccountOf } from '../rover/roverRules'
import { checkRoverConfiguration, fetchRoverConnections, getMerchantMapping } from './backfillConnections'
import { isEligibleAndNotProcessed } from './backfillEligibility'
import { backfillTracker, trackBackfill } from './backfillEvents'
import { executeBackfillInternal } from './backfillExecution'
import { campaignOf } from './backfillRules'
import { writeBackfillState } from './backfillState'

const SESSION_LENGTH = 5 * MINUTE

type Setup = {
  userId: string
  currentUser: { createdAt?: string }
  dispatch: AppDispatch
  experimentsV2: RootState['experiment']['experimentsV2']
  viableMerchants: LinkedRetailer[]
}

function resetSessionState() {
  const startedAt = Date.now()
  const id = `${startedAt}_${Math.random().toString(36).slice(2, 11)}`
  trackBackfill('Session Reset', { sessionId: id })
  return { id, startedAt, hasCheckedEligibility: false, hasExecuted: false, isExecuting: false }
}

/**
 * Collects the long history of one Rover account, once per user and campaign of the experiment ROVER_BACKFILL. Whether
 * that is due is decided at most once in a five-minute session.
 */
export class RoverBackfillManager {
  private static instance?: RoverBackfillManager
  private session = resetSessionState()

  static getInstance(): RoverBackfillManager {
    if (this.instance) {
      trackBackfill('Singleton Reused')
      this.instance.checkForNewSession()
    } else {
      this.instance = new RoverBackfillManager()
      trackBackfill('Singleton Created')
    }
    return this.instance
  }

  constructor() {
    trackBackfill('Manager Created', { sessionId: this.session.id })
  }

  /** Resolves once the SDK has accepted the collection, or none is due. Never rejects. */
  async executeWithSelfContainedSetup(setup: Setup): Promise<void> {
    const { userId, experimentsV2 } = setup
    const sessionId = this.session.id
    const track = backfillTracker({ userId })

    track('Self-Contained Execution Started', { sessionId })
    if (this.session.hasCheckedEligibility) return track('Already Checked This Session')
    if (!experimentsV2.ROVER_BACKFILL) {
      const availableExperiments = Object.keys(experimentsV2)
      const experimentCount = availableExperiments.length
      return track('Experiment Not Found in Store State', { availableExperiments, experimentCount })
    }
    try {
      if (!(await forSameUser(checkRoverConfiguration(sessionId)))) return track('Rover Not Ready')
      const connections = await forSameUser(fetchRoverConnections(sessionId))
      if (connections.length === 0) return track('No Rover Connections Available')
      await this.tryExecuteBackfill(setup, connections)
      track('Self-Contained Execution Completed', { sessionId })
    } catch (failure) {
      track('Self-Contained Execution Failed', { error: messageOf(failure) })
    }
  }

  /** Rules out any backfill of this account until its record is cleared. */
  async markAsIneligibleUnlinked(userId: string, retailer: string) {
    const state = { status: 'ineligible_unlinked', sessionId: this.session.id } as const
    await writeBackfillState({ userId, retailer }, state, 'markAsIneligibleUnlinked')
    const timestamp = new Date().toISOString()
    trackBackfill('Marked Ineligible', { userId, retailer, reason: 'ACCOUNT_UNLINKED', timestamp })
  }

  checkForNewSession() {
    const elapsed = Date.now() - this.session.startedAt
    if (elapsed <= SESSION_LENGTH) return
    const timeDifferenceMinutes = Math.round(elapsed / MINUTE)
    trackBackfill('New Session Detected', { oldSessionId: this.session.id, timeDifferenceMinutes })
    this.session = resetSessionState()
  }

  private async tryExecuteBackfill(setup: Setup, connections: RoverConnection[]) {
    const { userId, currentUser, dispatch, experimentsV2, viableMerchants } = setup
    const { session } = this
    const { id: sessionId, hasCheckedEligibility, hasExecuted, isExecuting } = session
    const track = backfillTracker({ userId })

    track('Try Execute Called', { hasCheckedEligibility, hasExecuted, isExecuting })
    if (hasCheckedEligibility) return track('Already Checked Eligibility')
    const experimentKeys = Object.keys(experimentsV2)
    const experimentCount = experimentKeys.length
    trackBackfill('Experiments Loaded', { hasExperiments: experimentCount > 0, experimentCount, experimentKeys })

    const { name: cohort, value } = experimentsV2.ROVER_BACKFILL ?? {}
    const campaign = campaignOf(value)
    if (!campaign) return track('No Retailer Specified', { hasExperiment: true, experimentName: cohort })

    const { retailer } = campaign
    const merchant = getMerchantMapping(retailer, viableMerchants, sessionId)
    const isOwn = (held: RoverConnection) => viableMerchants.some((link) => isAccountOf(link, held))
    const connection = merchant && connections.find((held) => held.merchantId === merchant.merchantId && isOwn(held))
    const hasConnection = !!connection
    if (merchant) {
      const { merchantId, name: merchantName } = merchant
      track('Merchant Mapping Found', { retailer, merchantId, merchantName, hasConnection, sessionId })
    } else {
      track('No Merchant Mapping Found', { retailer, hasViableMerchants: viableMerchants.length > 0, sessionId })
    }

    session.hasCheckedEligibility = true
    track('Connection Check', {
      retailer,
      hasConnection,
      totalConnections: connections.length,
      sessionId,
      connectionMerchantId: connection?.merchantId,
    })
    trackBackfill('Checking Eligibility', { retailer, hasConnection, merchantId: connection?.merchantId })
    const candidate = { userId, createdAt: currentUser.createdAt, cohort, campaign, connection }
    const isDue = await forSameUser(isEligibleAndNotProcessed(candidate))
    session.hasExecuted = true
    if (!isDue || !connection) return track('User Not Eligible', { retailer })

    track('User Is Eligible', { retailer })
    session.isExecuting = true
    await dispatch(executeBackfillInternal({ userId, sessionId, campaign, connection }))
    session.isExecuting = false
  }
}

/** Runs the backfill of the signed-in user, if it is due. */
export const runRoverBackfill =
  (manager = RoverBackfillManager.getInstance()): AppThunk<Promise<void>> =>
  (dispatch, getState) => {
    const { auth, experiment, linkedAccount } = getState()
    return manager.executeWithSelfContainedSetup({
      userId: String(auth.currentUser.id),
      currentUser: auth.currentUser,
      dispatch,
      experimentsV2: experiment.experimentsV2,
      viableMerchants: Object.values(linkedAccount.roverLinkedRetailers).filter(isRecord),
    })
  }
