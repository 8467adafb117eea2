import { isFulfilled, type Reducer } from '@reduxjs/toolkit'
import { isLeaving } from '../auth/authOperations'
import { createSection } from '../createSection'
import { hasFailed } from './readsRules'

export type ReadsState = {
  /** The types of the operations that have succeeded since the app was started and this user signed in. */
  succeeded: string[]
}

const initialState: ReadsState = { succeeded: [] }

const section = createSection({
  name: 'reads',
  initialState,
  reducers: {},
  extraReducers(builder) {
    builder.addMatcher(isLeaving, () => initialState)
    builder.addMatcher(isFulfilled, ({ succeeded }, { type, payload }) => {
      const operation = type.slice(0, -'/fulfilled'.length)
      if (!hasFailed(payload) && !succeeded.includes(operation)) succeeded.push(operation)
    })
  },
})

export const readsReducer: Reducer<ReadsState> = section.reducer
