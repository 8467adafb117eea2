import { isAsyncThunkAction, isFulfilled, isPending, type Middleware, type UnknownAction } from '@reduxjs/toolkit'
import { sameUser } from '../utils/sameUser'
import { balanceKept, getCurrentUser, updateUser } from './auth/authOperations'
import { getCashoutInformation } from './cashout/cashoutOperations'
import type { AppDispatch, BalanceOption } from './createAppAsyncThunk'
import type { RootState } from './rootReducer'
import { getAllTasks } from './task/taskOperations'

/** What brings the server's balance. A function, so that the store is built without loading these operations. */
const balanceReads = () => [getCurrentUser, updateUser, getAllTasks, getCashoutInformation]
const readStarts = (action: UnknownAction) => balanceReads().some(({ pending }) => pending.match(action))

/**
 * Keeps the shown balance equal to the server's. A read that overlaps an operation with `changesBalance` may be older
 * than the change, so it leaves the balance as shown. When such an operation ends, however it ends, the user is fetched
 * again; of several that overlap, the last one does so. An answer may also be older than that of a read which was sent
 * later: if it brings another balance, the user is fetched again too.
 */
export const trueBalanceMiddleware: Middleware<object, RootState, AppDispatch> = ({ dispatch, getState }) => {
  const changes = new Map<string, BalanceOption & { isSameUser: () => boolean }>()
  /** In the order in which they were sent. */
  const reads = new Map<string, { mayBeOld: boolean; isOvertaken?: true }>()
  const isHeld = () => [...changes.values()].some(({ changesBalance }) => changesBalance === true)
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
    const shown = getState().auth.currentUser

    if (changesBalance) changes.set(requestId, { changesBalance, isSameUser: sameUser() })
    if (changesBalance === true) outdateReads()
    if (readStarts(action)) reads.set(requestId, { mayBeOld: isHeld() })

    const result = next(action)

    if (isPending(action)) return result

    const read = reads.get(requestId)
    const change = changes.get(requestId)
    if (read) {
      if (isFulfilled(action)) overtakeOlder(requestId)
      reads.delete(requestId)
      const { id, points, allTimePoints } = shown
      const brought = getState().auth.currentUser
      const isOutdated = read.mayBeOld || (read.isOvertaken && brought.points !== points)
      if (isOutdated && brought.id === id) {
        dispatch(balanceKept({ points, allTimePoints }))
        if (!read.mayBeOld) void dispatch(getCurrentUser())
      }
    } else if (change) {
      changes.delete(requestId)
      outdateReads()
      if (!isHeld() && change.isSameUser()) void dispatch(getCurrentUser())
    }
    return result
  }
}
