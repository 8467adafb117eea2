import { createSlice, type Reducer } from '@reduxjs/toolkit'

export type HealthState = Record<string, never>

const initialState: HealthState = {}

const section = createSlice({ name: 'health', initialState, reducers: {} })

export const healthReducer: Reducer<HealthState> = section.reducer
