import type { Reducer } from '@reduxjs/toolkit'
import { hasLeft } from '../auth/authOperations'
import { createSection } from '../createSection'
import { getPolicyAuths } from './policyAuthorizationOperations'

/** Kept apart from the consents themselves, whose map is handed on whole. */
export type ConsentStatusState = {
  /** The server has told this person's consents since the app started. A stored "yes" may have been withdrawn since. */
  areRead: boolean
}

const initialState: ConsentStatusState = { areRead: false }

const section = createSection({
  name: 'consentStatus',
  initialState,
  reducers: {},
  extraReducers(builder) {
    builder.addCase(getPolicyAuths.fulfilled, (state, { payload }) => {
      if (payload) state.areRead = true
    })
    builder.addMatcher(hasLeft, () => initialState)
  },
})

export const consentStatusReducer: Reducer<ConsentStatusState> = section.reducer
