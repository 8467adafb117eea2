import { nextDayStart } from '../../utils/dates'
import { isRecord } from '../../utils/records'
import { SECOND } from '../../utils/time'
import type { RootState } from '../rootReducer'

export type PendingRequest = {
  /** The operation's type up to its first "/". */
  action: string
  /** When it last started. */
  timestamp: number
  isPending: boolean
}

/** So soon after midnight, the server's clock may still have been on the day before. */
const DAY_BEGINS_WITHIN = 10 * SECOND

export function isActionPendingOrRecent(action: string, requests: PendingRequest[], seconds = 3): boolean {
  const request = requests.find((entry) => entry.action === action)
  if (!request) return false
  // A start time in the future means that the clock was set back; it must not block the operation until then.
  const age = Date.now() - request.timestamp
  if (request.isPending || age < 0 || age >= seconds * SECOND) return request.isPending
  // What was fetched before midnight is not recent any more.
  return nextDayStart(request.timestamp - DAY_BEGINS_WITHIN) > Date.now()
}

export type Operation = { typePrefix: string }

/** Some reads never reject, and mark the result of a failure instead. */
export const isFailure = (result: unknown) => isRecord(result) && result.hasFailed === true

/** Whether one of the reads has succeeded for this user. Until then an empty list does not mean "none". */
export const hasRead = ({ pendingRequests }: RootState, ...reads: Operation[]) =>
  reads.some(({ typePrefix }) => pendingRequests.answered[typePrefix])

/** Whether something may have changed since the read was answered, in this run of the app or an earlier one. */
export const isOutdated = ({ pendingRequests }: RootState, { typePrefix }: Operation) =>
  pendingRequests.answered[typePrefix] === false

/** Whether the read's last run has failed. */
export const hasFailed = ({ pendingRequests }: RootState, { typePrefix }: Operation) =>
  pendingRequests.failed[typePrefix] === true

/** Whether the read is under way or has failed: somebody has asked for it. */
export const isAskedFor = (state: RootState, read: Operation) =>
  hasFailed(state, read) || isActionPendingOrRecent(read.typePrefix, state.pendingRequests.pendingRequests, 0)

/** Whether pages wait for a read: until it has worked or failed for the first time, and for 8 seconds at most. */
export const isAwaited = ({ pendingRequests: { failed, late } }: RootState, { typePrefix }: Operation) =>
  failed[typePrefix] === undefined && !late[typePrefix]
