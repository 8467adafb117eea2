import { createSlice, type Reducer } from '@reduxjs/toolkit'

export type PolicyAuthorizationState = Record<string, never>

const initialState: PolicyAuthorizationState = {}

const section = createSlice({ name: 'policyAuthorization', initialState, reducers: {} })

export const policyAuthorizationReducer: Reducer<PolicyAuthorizationState> = section.reducer
