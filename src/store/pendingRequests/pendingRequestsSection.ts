import { isAction, type Middleware, type PayloadAction, type Reducer } from '@reduxjs/toolkit'
import { createSection } from '../createSection'
import type { PendingRequest } from './pendingRequestsRules'

export type PendingRequestsState = { pendingRequests: PendingRequest[] }

const initialState: PendingRequestsState = { pendingRequests: [] }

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
  },
})

export const { addPendingRequest, removePendingRequest, endRequestWindow } = section.actions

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
