import { createSlice, type Reducer } from '@reduxjs/toolkit'

export type SpotlightState = Record<string, never>

const initialState: SpotlightState = {}

const section = createSlice({ name: 'spotlight', initialState, reducers: {} })

export const spotlightReducer: Reducer<SpotlightState> = section.reducer
