import { createSlice, type Reducer } from '@reduxjs/toolkit'

export type LocationState = Record<string, never>

const initialState: LocationState = {}

const section = createSlice({ name: 'location', initialState, reducers: {} })

export const locationReducer: Reducer<LocationState> = section.reducer
