import type { TaskRecord } from '../../api/records/task'
import type { RunOutcome } from '../../store/linkedAccount/runOutcome'
import type { RetailerAction } from '../../utils/retailers/retailerLinks'
import { whenUserLeaves } from '../../utils/sameUser'
import { nav } from '../navigation'

/** A link or a sync, and what was promised for it. */
export type Run = { retailer: string; action: RetailerAction; reward?: number; dayRange?: number; task?: TaskRecord }

// Route parameters must be plain values, so a waiting page gets the id of its run's outcome.
const outcomes = new Map<number, Promise<RunOutcome>>()
let lastId = 0

const forgetOutcomes = () => outcomes.clear()

export const outcomeOfRun = (runId: number) => outcomes.get(runId)

/** Opens a partner's waiting page, which moves on when this outcome arrives, whatever else runs meanwhile. */
export function openWaitingPage(
  screen: 'RoverLoading' | 'RetailerSyncLoading',
  run: Run,
  outcome: Promise<RunOutcome>,
) {
  const runId = ++lastId
  outcomes.set(runId, outcome)
  whenUserLeaves(forgetOutcomes)
  nav.navigate('NewLinkedMerchantAccount', { screen, params: { ...run, runId } })
}
