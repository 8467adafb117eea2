import { createSlice, type Reducer } from '@reduxjs/toolkit'

export type CashoutState = Record<string, never>

const initialState: CashoutState = {}

const section = createSlice({ name: 'cashout', initialState, reducers: {} })

export const cashoutReducer: Reducer<CashoutState> = section.reducer
