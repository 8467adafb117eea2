import { createSlice, type Reducer } from '@reduxjs/toolkit'

export type PhoneVerificationState = Record<string, never>

const initialState: PhoneVerificationState = {}

const section = createSlice({ name: 'phoneVerification', initialState, reducers: {} })

export const phoneVerificationReducer: Reducer<PhoneVerificationState> = section.reducer
