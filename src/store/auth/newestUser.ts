import { isAnyOf, type Middleware } from '@reduxjs/toolkit'
import type { AppDispatch } from '../createAppAsyncThunk'
import type { RootState } from '../rootReducer'
import { getCurrentUser, updateUser } from './authOperations'

type Request = {
  order: number
  /** The fields that an update sent and no later update has saved since. Empty for a read. */
  fields: string[]
  /** What was answered while this request was under way. */
  overtakenBy?: 'read' | 'update'
}

const starts = isAnyOf(getCurrentUser.pending, updateUser.pending)
const succeeds = isAnyOf(getCurrentUser.fulfilled, updateUser.fulfilled)
const fails = isAnyOf(getCurrentUser.rejected, updateUser.rejected)

/**
 * Keeps an older user record from replacing a newer one. An answer may be out of date when an update, or a read that
 * started later, was answered first. Of such an answer only the fields that its own request saved are taken, and
 * unless it merely lost to a newer read, the user is fetched again.
 */
export const newestUserMiddleware: Middleware<object, RootState, AppDispatch> = ({ dispatch, getState }) => {
  const running = new Map<string, Request>()
  let started = 0

  function overtakeOthers(answered: Request, isUpdate: boolean) {
    for (const other of running.values()) {
      const isOlder = other.order < answered.order
      if (isUpdate) other.overtakenBy = 'update'
      else if (isOlder && !answered.overtakenBy) other.overtakenBy ??= 'read'
      if (isOlder) other.fields = other.fields.filter((name) => !answered.fields.includes(name))
    }
  }

  return (next) => (action) => {
    if (starts(action))
      running.set(action.meta.requestId, { order: started++, fields: Object.keys(action.meta.arg ?? {}) })
    if (fails(action)) running.delete(action.meta.requestId)
    if (!succeeds(action)) return next(action)

    const request = running.get(action.meta.requestId)
    if (!request) return next(action)
    running.delete(action.meta.requestId)
    const isUpdate = updateUser.fulfilled.match(action)
    overtakeOthers(request, isUpdate)

    const shown = getState().auth.currentUser
    const answered = action.payload.currentUser
    if (!request.overtakenBy || answered.id !== shown.id) return next(action)

    const saved = Object.entries(answered).filter(([name]) => request.fields.includes(name))
    const currentUser = { ...shown, ...Object.fromEntries(saved) }
    const result = next({ ...action, payload: { ...action.payload, currentUser } })
    if (isUpdate || request.overtakenBy === 'update') void dispatch(getCurrentUser())
    return result
  }
}
