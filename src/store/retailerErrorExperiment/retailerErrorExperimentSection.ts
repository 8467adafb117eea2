import { createSlice, type Reducer } from '@reduxjs/toolkit'

export type RetailerErrorExperimentState = Record<string, never>

const initialState: RetailerErrorExperimentState = {}

const section = createSlice({ name: 'retailerErrorExperiment', initialState, reducers: {} })

export const retailerErrorExperimentReducer: Reducer<RetailerErrorExperimentState> = section.reducer
