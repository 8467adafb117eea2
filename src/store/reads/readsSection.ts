import { isAsyncThunkAction, isPending, type Reducer } from '@reduxjs/toolkit'
import { isLeaving } from '../auth/authOperations'
import { createSection } from '../createSection'
import { createEmailLink, getLinkedEmailAccounts } from '../emailAccounts/emailAccountsOperations'
import { isOutcomeOpen } from '../sendOnce'
import { isFailure } from './readsRules'

/** The types of the operations that have run since the app was started and this user signed in. */
export type ReadsState = {
  /** At least once. */
  succeeded: string[]
  /** The last time. */
  failed: string[]
}

const initialState: ReadsState = { succeeded: [], failed: [] }

function put(list: string[], operation: string, isIn: boolean) {
  const place = list.indexOf(operation)
  if (isIn && place < 0) list.push(operation)
  if (!isIn && place >= 0) list.splice(place, 1)
}

const section = createSection({
  name: 'reads',
  initialState,
  reducers: {},
  extraReducers(builder) {
    // The list may lack the inbox whose answer was lost.
    builder.addCase(createEmailLink.rejected, ({ succeeded }, { error }) => {
      if (isOutcomeOpen(error)) put(succeeded, getLinkedEmailAccounts.typePrefix, false)
    })
    builder.addMatcher(isLeaving, () => initialState)
    builder.addMatcher(isAsyncThunkAction, ({ succeeded, failed }, action) => {
      if (isPending(action) || ('aborted' in action.meta && action.meta.aborted)) return
      const [, operation, outcome] = /^(.*)\/(\w+)$/.exec(action.type)!
      const hasWorked = outcome === 'fulfilled' && !isFailure(action.payload)
      put(failed, operation, !hasWorked)
      if (hasWorked) put(succeeded, operation, true)
    })
  },
})

export const readsReducer: Reducer<ReadsState> = section.reducer
