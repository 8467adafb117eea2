import { isAnyOf, type Middleware } from '@reduxjs/toolkit'
import { balanceKept, getCurrentUser, updateUser } from './auth/authOperations'
import { verify2FAWithFacetec } from './cashout/cashoutOperations'
import { runFacetecCheck } from './cashout/facetecOperations'
import type { AppDispatch } from './createAppAsyncThunk'
import { activateFirstChecklist, claimBonusForChecklist } from './dataLinkChecklist/dataLinkChecklistOperations'
import type { RootState } from './rootReducer'
import { claimBankLinkBonus, claimTask, claimTaskScreenedOut, getAllTasks } from './task/taskOperations'

/** What may change the balance on the server. */
const CHANGES = [
  claimTask,
  claimTaskScreenedOut,
  claimBankLinkBonus,
  activateFirstChecklist,
  claimBonusForChecklist,
  verify2FAWithFacetec,
  runFacetecCheck,
]

/** What brings the server's balance. */
const READS = [getCurrentUser, updateUser, getAllTasks]

const changeStarts = isAnyOf(...CHANGES.map(({ pending }) => pending))
const changeEnds = isAnyOf(...CHANGES.flatMap(({ fulfilled, rejected }) => [fulfilled, rejected]))
const readStarts = isAnyOf(...READS.map(({ pending }) => pending))
const readEnds = isAnyOf(...READS.flatMap(({ fulfilled, rejected }) => [fulfilled, rejected]))

/**
 * Lets the balance end on the server's. A read that ran beside a claim or a payout may be older than it, so it leaves
 * the balance as shown; when the last of them has ended, however it ended, the user is fetched again.
 */
export const trueBalanceMiddleware: Middleware<object, RootState, AppDispatch> = ({ dispatch, getState }) => {
  const changes = new Set<string>()
  const reads = new Map<string, { mayBeOld: boolean }>()

  return (next) => (action) => {
    const shown = getState().auth.currentUser
    if (changeStarts(action)) {
      changes.add(action.meta.requestId)
      for (const read of reads.values()) read.mayBeOld = true
    } else if (readStarts(action)) {
      reads.set(action.meta.requestId, { mayBeOld: changes.size > 0 })
    }

    const result = next(action)

    if (readEnds(action)) {
      const { id, points, allTimePoints } = shown
      const mayBeOld = reads.get(action.meta.requestId)?.mayBeOld
      reads.delete(action.meta.requestId)
      if (mayBeOld && getState().auth.currentUser.id === id) dispatch(balanceKept({ points, allTimePoints }))
    } else if (changeEnds(action) && changes.delete(action.meta.requestId) && changes.size === 0) {
      const hasUserLeft = 'aborted' in action.meta && action.meta.aborted
      if (!hasUserLeft) void dispatch(getCurrentUser())
    }
    return result
  }
}
