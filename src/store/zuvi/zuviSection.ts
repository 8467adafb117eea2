import { createSlice, type Reducer } from '@reduxjs/toolkit'

export type ZuviState = Record<string, never>

const initialState: ZuviState = {}

const section = createSlice({ name: 'zuvi', initialState, reducers: {} })

export const zuviReducer: Reducer<ZuviState> = section.reducer
