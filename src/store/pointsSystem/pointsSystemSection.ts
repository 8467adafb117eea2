import { createSlice, type Reducer } from '@reduxjs/toolkit'

export type PointsSystemState = Record<string, never>

const initialState: PointsSystemState = {}

const section = createSlice({ name: 'pointsSystem', initialState, reducers: {} })

export const pointsSystemReducer: Reducer<PointsSystemState> = section.reducer
