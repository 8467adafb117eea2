import { createSlice, type Reducer } from '@reduxjs/toolkit'

export type CashbackState = Record<string, never>

const initialState: CashbackState = {}

const section = createSlice({ name: 'cashback', initialState, reducers: {} })

export const cashbackReducer: Reducer<CashbackState> = section.reducer
