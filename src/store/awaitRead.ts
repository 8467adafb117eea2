import { triedOnce } from '../api/apiClient'
import { SECOND } from '../utils/time'
import { waitAtMost } from '../utils/timeouts'
import { wasSkipped, type AppThunk } from './createAppAsyncThunk'
import { retried } from './freshFetch'
import { latestRunOf } from './latestRuns'
import { hasRead, isFailure } from './pendingRequests/pendingRequestsRules'

export type ReadOperation<Data, Argument> = { typePrefix: string } & ((
  argument: Argument,
) => AppThunk<{ unwrap(): Promise<Data> }>)

/**
 * Resolves with a read's result, and rejects if it failed. If its request window skips it, the running or last run
 * answers in its place.
 */
export const awaitRead =
  <Data, Argument>(
    operation: ReadOperation<Data, Argument>,
    argument: Argument,
    { isRetry = false, isAutomatic = false } = {},
  ): AppThunk<Promise<Data>> =>
  async (dispatch) => {
    const read = operation(argument)
    const send = () => dispatch(isRetry ? retried(read, isAutomatic) : read)
    let result: Data
    try {
      result = await (isAutomatic ? triedOnce(send) : send()).unwrap()
    } catch (failure) {
      if (!wasSkipped(failure)) throw failure
      result = (await latestRunOf(operation.typePrefix)) as Data
    }
    if (isFailure(result)) throw new Error(`${operation.typePrefix} failed`)
    return result
  }

const LONGEST_WAIT = 5 * SECOND

/** For a press whose outcome depends on a list: reads it first if it is unread. Goes on without it after 5 seconds. */
export const readIfUnread =
  (read: ReadOperation<unknown, undefined>): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (hasRead(getState(), read)) return
    await waitAtMost(LONGEST_WAIT, dispatch(awaitRead(read, undefined, { isRetry: true }))).catch(() => {})
  }
