import { createSlice, type Reducer } from '@reduxjs/toolkit'

export type ReferralState = Record<string, never>

const initialState: ReferralState = {}

const section = createSlice({ name: 'referral', initialState, reducers: {} })

export const referralReducer: Reducer<ReferralState> = section.reducer
