import { isAnyOf, isAsyncThunkAction, isPending, type Middleware } from '@reduxjs/toolkit'
import { balanceKept, getCurrentUser, updateUser } from './auth/authOperations'
import type { AppDispatch, BalanceOption } from './createAppAsyncThunk'
import type { RootState } from './rootReducer'
import { getAllTasks } from './task/taskOperations'

/** What brings the server's balance. */
const READS = [getCurrentUser, updateUser, getAllTasks]

const readStarts = isAnyOf(...READS.map(({ pending }) => pending))
const readEnds = isAnyOf(...READS.flatMap(({ fulfilled, rejected }) => [fulfilled, rejected]))

/**
 * Keeps the shown balance equal to the server's. A read that overlaps an operation with `changesBalance` may be older
 * than the change, so it leaves the balance as shown. When such an operation ends, however it ends, the user is fetched
 * again; of several that overlap, the last one does so.
 */
export const trueBalanceMiddleware: Middleware<object, RootState, AppDispatch> = ({ dispatch, getState }) => {
  const changes = new Map<string, BalanceOption['changesBalance']>()
  const reads = new Map<string, { mayBeOld: boolean }>()
  const isHeld = () => [...changes.values()].includes(true)
  const outdateReads = () => reads.forEach((read) => (read.mayBeOld = true))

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
      const mayBeOld = reads.get(requestId)?.mayBeOld
      reads.delete(requestId)
      if (mayBeOld && getState().auth.currentUser.id === id) dispatch(balanceKept({ points, allTimePoints }))
    } else if (!isPending(action) && changes.delete(requestId) && !isAborted) {
      outdateReads()
      if (!isHeld()) void dispatch(getCurrentUser())
    }
    return result
  }
}
