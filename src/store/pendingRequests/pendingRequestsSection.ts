import {
  isAction,
  isAsyncThunkAction,
  isPending,
  type Middleware,
  type PayloadAction,
  type Reducer,
} from '@reduxjs/toolkit'
import { isLeaving } from '../auth/authOperations'
import { createSection } from '../createSection'
import { readOutdated } from '../freshFetch'
import { isFailure, type PendingRequest } from './pendingRequestsRules'

/** By the read's whole type, since this user signed in. Other operations are in it too, but mean nothing. */
type Outcomes = Partial<Record<string, boolean>>

export type PendingRequestsState = {
  pendingRequests: PendingRequest[]
  /** At least once, see `hasRead`. False since a change that may have been made, see `isOutdated`. */
  answered: Outcomes
  /** The last time. */
  failed: Outcomes
  /** No answer for 8 seconds, see `isAwaited`. */
  late: Outcomes
}

const initialState: PendingRequestsState = { pendingRequests: [], answered: {}, failed: {}, late: {} }

const section = createSection({
  name: 'pendingRequests',
  initialState,
  reducers: {
    addPendingRequest({ pendingRequests }, { payload: action }: PayloadAction<string>) {
      const started = { action, timestamp: Date.now(), isPending: true }
      const known = pendingRequests.find((request) => request.action === action)
      if (known) Object.assign(known, started)
      else pendingRequests.push(started)
    },
    removePendingRequest({ pendingRequests }, { payload: action }: PayloadAction<string>) {
      const known = pendingRequests.find((request) => request.action === action)
      if (known) known.isPending = false
    },
    /** The operation's next start is not too soon after its last one. */
    endRequestWindow({ pendingRequests }, { payload: action }: PayloadAction<string>) {
      const known = pendingRequests.find((request) => request.action === action)
      if (known) known.timestamp = 0
    },
    readIsLate({ late }, { payload: type }: PayloadAction<string>) {
      late[type] = true
    },
  },
  extraReducers(builder) {
    builder.addCase(readOutdated, ({ answered }, { payload: type }) => {
      answered[type] = false
    })
    // The next person reads everything afresh, even within a request window.
    builder.addMatcher(isLeaving, (state) => ({
      ...state,
      pendingRequests: state.pendingRequests.map((request) => ({ ...request, timestamp: 0 })),
      answered: {},
      failed: {},
      late: {},
    }))
    builder.addMatcher(isAsyncThunkAction, ({ answered, failed }, action) => {
      if (isPending(action) || ('aborted' in action.meta && action.meta.aborted)) return
      const [, type, outcome] = /^(.*)\/(\w+)$/.exec(action.type)!
      // A read that never rejects brings nothing when it has failed, or marks its result.
      const hasWorked = outcome === 'fulfilled' && action.payload !== undefined && !isFailure(action.payload)
      failed[type] = !hasWorked
      if (hasWorked) answered[type] = true
    })
  },
})

export const { addPendingRequest, removePendingRequest, endRequestWindow, readIsLate } = section.actions

export const pendingRequestsReducer: Reducer<PendingRequestsState> = section.reducer

/** Records the start and the end of every operation, before the sections see them. */
export const pendingRequestsMiddleware: Middleware = (store) => (next) => (action) => {
  if (isAction(action)) {
    const [key] = action.type.split('/')
    if (action.type.endsWith('/pending')) store.dispatch(addPendingRequest(key))
    if (/\/(fulfilled|rejected)$/.test(action.type)) store.dispatch(removePendingRequest(key))
  }
  return next(action)
}
