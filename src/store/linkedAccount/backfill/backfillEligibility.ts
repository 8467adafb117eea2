import { messageOf } from '../../../api/ApiError'
import { CONTROL } from '../../../api/assignments'
import type { RoverConnection } from '../../../native/Rover'
import { MINUTE } from '../../../utils/time'
import { backfillTracker, type Track } from './backfillEvents'
import { isOfOtherCampaign, type Campaign } from './backfillRules'
import { readBackfillState, type RoverBackfillState } from './backfillState'

/** A run that started longer ago than this counts as interrupted. */
const STALE_AFTER = 10 * MINUTE

type Candidate = {
  userId: string
  createdAt?: string
  cohort?: string
  campaign: Campaign
  connection?: RoverConnection
}

function skip(track: Track, reason: string, properties?: object) {
  track('Skipped', { reason, ...properties })
  return false
}

/** Whether the backfill is due for this user now. Never rejects. */
export async function isEligibleAndNotProcessed({ userId, createdAt, cohort, campaign, connection }: Candidate) {
  const owner = { userId, retailer: campaign.retailer }
  const track = backfillTracker(owner)
  try {
    if (!connection) return skip(track, 'NO_ROVER_CONNECTION')
    track('Connection Found', { merchantId: connection.merchantId, hasAccount: !!connection.account })
    if (cohort === CONTROL) return skip(track, 'USER_IN_CONTROL_GROUP', { cohort })

    const { state, isDamaged } = await readBackfillState(owner, 'isEligibleAndNotProcessed')
    if (isDamaged || (state && !allowsAnotherRun(state, campaign, track))) return false
    return isUserEligibleForBackfill(createdAt, campaign.cutoffDate, track)
  } catch (failure) {
    track('Eligibility Error', { error: messageOf(failure) })
    return false
  }
}

function allowsAnotherRun(state: RoverBackfillState, campaign: Campaign, track: Track): boolean {
  const { status, timestamp, lastCollectedReceiptDate } = state
  const { cutoffDate } = campaign
  const elapsed = Date.now() - Date.parse(timestamp)
  const minutes = Math.round(elapsed / MINUTE)

  if (status === 'ineligible_unlinked') {
    return skip(track, 'PERMANENTLY_INELIGIBLE_UNLINKED', { originalTimestamp: timestamp })
  }
  if (status === 'completed') {
    if (!isOfOtherCampaign(state, campaign)) {
      return skip(track, 'ALREADY_COMPLETED_FOR_THIS_EXPERIMENT_CUTOFF_DATE', {
        cutoffDate,
        completedTimestamp: timestamp,
      })
    }
    track('New Experiment', {
      previousCutoffDate: state.experimentCutoffDate,
      currentCutoffDate: cutoffDate,
      previousTimestamp: timestamp,
    })
  }
  if (status === 'processing') {
    const progress = { timeSinceProcessing: minutes, hasProgress: !!lastCollectedReceiptDate, lastCollectedReceiptDate }
    // A start far in the future means that the clock was set back. It must not block the backfill until then.
    const isStale = Math.abs(elapsed) > STALE_AFTER
    if (!isStale) return skip(track, 'PROCESSING_RECENTLY_STARTED', progress)
    track('Resume', { originalTimestamp: timestamp, originalSessionId: state.sessionId, ...progress })
  }
  if (status === 'failed') {
    track('Retry After Failure', {
      previousError: state.error,
      minutesSinceFailure: minutes,
      originalTimestamp: timestamp,
    })
  }
  return true
}

/** Throws if either date is invalid. */
function isUserEligibleForBackfill(createdAt: string | undefined, cutoffDate: string | undefined, track: Track) {
  if (!createdAt || !cutoffDate) return false
  const [created, cutoff] = [new Date(createdAt), new Date(cutoffDate)]
  const dates = { userCreationDate: created.toISOString(), cutoffDate: cutoff.toISOString() }
  if (created > cutoff) return skip(track, 'USER_ACCOUNT_TOO_NEW', dates)
  track('User Is Eligible', dates)
  return true
}
