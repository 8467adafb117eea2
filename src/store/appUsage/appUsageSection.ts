import { createSlice, type Reducer } from '@reduxjs/toolkit'

export type AppUsageState = Record<string, never>

const initialState: AppUsageState = {}

const section = createSlice({ name: 'appUsage', initialState, reducers: {} })

export const appUsageReducer: Reducer<AppUsageState> = section.reducer
