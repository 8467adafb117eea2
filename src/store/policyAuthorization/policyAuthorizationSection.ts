import { isAnyOf, type Reducer } from '@reduxjs/toolkit'
import type { Consents } from '../../api/records/consents'
import { logout } from '../auth/authOperations'
import { createSection } from '../createSection'
import { keepIfEqual } from '../keepIfEqual'
import { createCustomPolicyAuth, createPolicyAuth, getPolicyAuths } from './policyAuthorizationOperations'
import { withDecision } from './policyAuthorizationRules'

export type PolicyAuthorizationState = Consents

const initialState: PolicyAuthorizationState = { customPolicies: [] }

const section = createSection({
  name: 'policyAuthorization',
  initialState,
  reducers: {},
  extraReducers(builder) {
    builder.addCase(getPolicyAuths.fulfilled, (state, { payload }) => (payload ? keepIfEqual(state, payload) : state))
    builder.addCase(logout.fulfilled, () => initialState)
    builder.addMatcher(isAnyOf(createPolicyAuth.fulfilled, createCustomPolicyAuth.fulfilled), (state, { payload }) =>
      payload ? withDecision(state, payload) : state,
    )
  },
})

export const policyAuthorizationReducer: Reducer<PolicyAuthorizationState> = section.reducer
