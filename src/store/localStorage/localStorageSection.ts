import { createSlice, type Reducer } from '@reduxjs/toolkit'

export type LocalStorageState = Record<string, never>

const initialState: LocalStorageState = {}

const section = createSlice({ name: 'localStorage', initialState, reducers: {} })

export const localStorageReducer: Reducer<LocalStorageState> = section.reducer
