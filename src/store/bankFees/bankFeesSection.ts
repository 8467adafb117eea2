import { createSlice, type Reducer } from '@reduxjs/toolkit'

export type BankFeesState = Record<string, never>

const initialState: BankFeesState = {}

const section = createSlice({ name: 'bankFees', initialState, reducers: {} })

export const bankFeesReducer: Reducer<BankFeesState> = section.reducer
