import { createSlice, type Reducer } from '@reduxjs/toolkit'

export type ReceiptsState = Record<string, never>

const initialState: ReceiptsState = {}

const section = createSlice({ name: 'receipt', initialState, reducers: {} })

export const receiptsReducer: Reducer<ReceiptsState> = section.reducer
