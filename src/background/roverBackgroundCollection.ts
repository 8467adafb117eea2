import { analytics } from '../analytics/analytics'
import { guarded } from '../analytics/crashLog'
import { messageOf } from '../api/ApiError'
import { Rover, ROVER_PRODUCTION, RoverDelegate, type RoverConnection } from '../native/Rover'
import { followLink } from '../store/linkedAccount/followLink'
import { roverDidError } from '../store/linkedAccount/linkedAccountSection'
import { followAccount, ownConnections, removeStaleConnections } from '../store/linkedAccount/rover/connections'
import { roverCollect } from '../store/linkedAccount/rover/roverCollect'
import { uploadRoverReceipts } from '../store/linkedAccount/rover/roverOperations'
import { collectOptions, configurationFor, needsUser } from '../store/linkedAccount/rover/roverRules'
import type { Persistor } from '../store/persistence'
import type { AppStore } from '../store/store'
import { ROVER_ID_TO_ZUVI_NAME } from '../utils/retailers/retailerIds'
import { sameUser } from '../utils/sameUser'
import { DAY } from '../utils/time'

const LOOKBACK_DAYS = 7

type Track = (event: string, properties?: object) => void

/** A collection session ends when its user logs out: nothing more is uploaded, stored or reported. */
type Session = { store: AppStore; userId: number; same: () => boolean; track: Track }

// In a background process the user has not been identified to the analytics services yet.
const trackBackgroundEvent: Track = (event, properties) => {
  analytics.identifyWithoutUserId()
  analytics.trackWithProperties(`[Background] ${event}`, { ...properties })
}

/** Lets Rover wake the app to collect the receipts of every linked account. */
export function setupRoverBackgroundCollection(store: AppStore, persistor: Persistor) {
  async function start(task: string | number) {
    const taskIdentifier = String(task)
    trackBackgroundEvent('Rover Collection Started', { taskIdentifier })
    await persistor.bootstrapped
    const userId = store.getState().auth.currentUser.id
    // The receipts would be nobody's.
    if (userId === null) return
    const same = sameUser()
    const track: Track = (event, properties) => same() && trackBackgroundEvent(event, properties)
    await collectAll({ store, userId, same, track }, taskIdentifier)
  }

  function finish(task: string | number, connections: RoverConnection[]) {
    trackBackgroundEvent('Rover Collection Session Finished', {
      taskIdentifier: String(task),
      connectionsCount: connections.length,
      sessionCompletedSuccessfully: true,
    })
  }

  Rover.scheduleBackgroundCollections((task) => guarded('roverBackgroundSession', () => start(task)), finish)
}

async function collectAll(session: Session, taskIdentifier: string) {
  const { userId, store } = session
  const track: Track = (event, properties) => session.track(event, { taskIdentifier, ...properties })
  const report = (step: 'Configuration' | 'Connections' | 'Collection', about?: object) => (failure: unknown) => {
    const error = messageOf(failure)
    track(`Rover ${step} Error`, { ...about, error })
    Rover.syslog(`Background ${step.toLowerCase()} error: ${error}`)
  }

  if (!(await Rover.configure(configurationFor(ROVER_PRODUCTION)).catch(report('Configuration')))) return
  void guarded('removeStaleConnections', () => store.dispatch(removeStaleConnections()))
  const connections = await store.dispatch(ownConnections()).catch(report('Connections'))
  if (!connections || !session.same()) return

  const connectionsCount = connections.length
  track('Rover Connections Found', { connectionsCount })
  if (connectionsCount === 0) return
  const connectionMerchants = connections.map(({ merchantId }) => merchantId).join(',')
  track('Rover Collections Scheduled', { connectionsCount, hasUserId: true, connectionMerchants })

  const weekAgo = new Date(Date.now() - LOOKBACK_DAYS * DAY).toISOString()
  const collections = connections.map(({ account, merchantId, fromDate = '' }) => {
    const retailer = ROVER_ID_TO_ZUVI_NAME[merchantId]
    const options = collectOptions({
      userId: String(userId),
      account,
      merchantId,
      // A date in the future was noted by a wrong clock, and nothing would be collected until then.
      fromDate: Date.parse(fromDate) <= Date.now() ? fromDate : weekAgo,
      allowUserInteractionRequired: false,
    })
    const collection = roverCollect(
      options,
      backgroundDelegate(session, merchantId),
      { origin: 'background', merchantId, retailer, account, userId, lookbackDays: LOOKBACK_DAYS },
      (error) => track('Coordinator Fallback', { retailer, account, error }),
    )
    return store
      .dispatch(collection)
      .then(
        () => track('Rover Collection Scheduled', { retailer, account, hasUserId: true }),
        report('Collection', { retailer, account }),
      )
  })
  await Promise.all(collections)
}

function backgroundDelegate({ store, userId, ...session }: Session, merchantId: number): RoverDelegate {
  const retailer = ROVER_ID_TO_ZUVI_NAME[merchantId]
  const start = Date.now()
  const isWanted = store.dispatch(followLink('roverLinkedRetailers', retailer ?? ''))
  const track = (event: string, sessionUUID: string, properties?: object) =>
    session.track(event, { retailer, userId, sessionUUID, ...properties })

  return new RoverDelegate({
    roverDidInit(uuid, scrapeRequest, reply) {
      track('Rover Collection Started', uuid)
      reply(scrapeRequest)
    },

    roverAccountDidLogin(uuid, oldAccount, newAccount, _password, _cookies, reply) {
      track('Rover Account Login', uuid, { oldAccount, newAccount, accountChanged: oldAccount !== newAccount })
      reply()
      store.dispatch(followAccount(retailer, { merchantId, account: newAccount }, isWanted))
    },

    roverHasStatus(uuid, progress, _stepProgress, currentStep, maxSteps, merchantVersion) {
      if (currentStep === maxSteps)
        track('Rover Collection Progress Complete', uuid, { progress, currentStep, maxSteps, merchantVersion })
    },

    roverDidCollect(uuid, receipts) {
      const receiptCount = receipts.length
      track('Rover Receipts Collected', uuid, { receiptCount, collectionDuration: Date.now() - start })
      if (receiptCount === 0 || !isWanted()) return
      const report = (outcome: 'Error' | 'Failed') => (failure: unknown) =>
        track(`Rover Receipt Processing ${outcome}`, uuid, { receiptCount, error: messageOf(failure) })
      try {
        store
          .dispatch(uploadRoverReceipts({ receipts, userId, retailer }))
          .then(() => track('Rover Receipt Processing Success', uuid, { receiptCount }), report('Error'))
      } catch (failure) {
        report('Failed')(failure)
      }
    },

    roverDidFinish(uuid, error, userError, verboseError) {
      const sessionDuration = Date.now() - start
      if (!error) return track('Rover Collection Success', uuid, { sessionDuration })
      const failure = { error, userError, verboseError, sessionDuration }
      if (needsUser(error)) {
        if (retailer && isWanted()) store.dispatch(roverDidError({ retailer }))
        track('Rover User Facing Error', uuid, failure)
      }
      track('Rover Collection Error', uuid, failure)
    },
  })
}
