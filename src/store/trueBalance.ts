import { isAnyOf, isAsyncThunkAction, isPending, type Middleware } from '@reduxjs/toolkit'
import { balanceKept, getCurrentUser, updateUser } from './auth/authOperations'
import type { AppDispatch, BalanceOption } from './createAppAsyncThunk'
import type { RootState } from './rootReducer'
import { getAllTasks } from './task/taskOperations'

/** What brings the server's balance. */
const READS = [getCurrentUser, updateUser, getAllTasks]

const readStarts = isAnyOf(...READS.map(({ pending }) => pending))
const readSucceeds = isAnyOf(...READS.map(({ fulfilled }) => fulfilled))
const readEnds = isAnyOf(readSucceeds, ...READS.map(({ rejected }) => rejected))

/**
 * Keeps the shown balance equal to the server's. A read that overlaps an operation with `changesBalance` may be older
 * than the change, so it leaves the balance as shown. When such an operation ends, however it ends, the user is fetched
 * again; of several that overlap, the last one does so. An answer may also be older than that of a read which was sent
 * later: if it brings another balance, the user is fetched again too.
 */
export const trueBalanceMiddleware: Middleware<object, RootState, AppDispatch> = ({ dispatch, getState }) => {
  const changes = new Map<string, BalanceOption['changesBalance']>()
  /** In the order in which they were sent. */
  const reads = new Map<string, { mayBeOld: boolean; isOvertaken?: true }>()
  const isHeld = () => [...changes.values()].includes(true)
  const outdateReads = () => reads.forEach((read) => (read.mayBeOld = true))

  function overtakeOlder(answered: string) {
    for (const [requestId, read] of reads) {
      if (requestId === answered) return
      read.isOvertaken = true
    }
  }

  return (next) => (action) => {
    if (!isAsyncThunkAction(action)) return next(action)
    const { requestId, changesBalance } = action.meta as typeof action.meta & BalanceOption
    const isAborted = 'aborted' in action.meta && action.meta.aborted
    const shown = getState().auth.currentUser

    if (changesBalance) changes.set(requestId, changesBalance)
    if (changesBalance === true) outdateReads()
    if (readStarts(action)) reads.set(requestId, { mayBeOld: isHeld() })

    const result = next(action)

    if (readEnds(action)) {
      const { id, points, allTimePoints } = shown
      const { mayBeOld, isOvertaken } = reads.get(requestId) ?? {}
      if (readSucceeds(action)) overtakeOlder(requestId)
      reads.delete(requestId)
      const brought = getState().auth.currentUser
      if ((mayBeOld || isOvertaken) && brought.id === id) {
        dispatch(balanceKept({ points, allTimePoints }))
        if (!mayBeOld && brought.points !== points) void dispatch(getCurrentUser())
      }
    } else if (!isPending(action) && changes.delete(requestId) && !isAborted) {
      outdateReads()
      if (!isHeld()) void dispatch(getCurrentUser())
    }
    return result
  }
}
