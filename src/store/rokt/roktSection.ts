import { createSlice, type Reducer } from '@reduxjs/toolkit'

export type RoktState = Record<string, never>

const initialState: RoktState = {}

const section = createSlice({ name: 'rokt', initialState, reducers: {} })

export const roktReducer: Reducer<RoktState> = section.reducer
