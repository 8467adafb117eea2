import { createSlice, type Reducer } from '@reduxjs/toolkit'

export type LinkedAccountState = Record<string, never>

const initialState: LinkedAccountState = {}

const section = createSlice({ name: 'linkedAccount', initialState, reducers: {} })

export const linkedAccountReducer: Reducer<LinkedAccountState> = section.reducer
