import type { Reducer } from '@reduxjs/toolkit'
import type { Refusal } from '../../api/records/consents'
import { deleteAccount } from '../auth/authOperations'
import { createSection } from '../createSection'
import { refusalRecorded, refused } from './policyAuthorizationOperations'
import { consentOf } from './policyAuthorizationRules'

/**
 * What each person on this phone has refused and not granted again. It outlives log-outs, so that a withdrawal whose
 * post was lost still holds, and is posted, when its person returns. `keepRefusals` applies it to the consents.
 */
export type RefusalsState = { list: Refusal[] }

const initialState: RefusalsState = { list: [] }

const section = createSection({
  name: 'refusals',
  initialState,
  reducers: {},
  extraReducers(builder) {
    builder.addCase(refused, (state, { payload: refusal }) => {
      const isReplaced = ({ userId, decision }: Refusal) =>
        userId === refusal.userId && consentOf(decision) === consentOf(refusal.decision)
      state.list = [...state.list.filter((earlier) => !isReplaced(earlier)), refusal]
    })
    builder.addCase(refusalRecorded, (state, { payload: press }) => {
      state.list = state.list.filter((refusal) => refusal.press !== press)
    })
    builder.addCase(deleteAccount.fulfilled, (state, { payload: userId }) => {
      state.list = state.list.filter((refusal) => refusal.userId !== userId)
    })
  },
})

export const refusalsReducer: Reducer<RefusalsState> = section.reducer
