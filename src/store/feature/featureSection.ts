import { createSlice, type Reducer } from '@reduxjs/toolkit'

export type FeatureState = Record<string, never>

const initialState: FeatureState = {}

const section = createSlice({ name: 'feature', initialState, reducers: {} })

export const featureReducer: Reducer<FeatureState> = section.reducer
