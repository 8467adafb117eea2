import { createSlice, type Reducer } from '@reduxjs/toolkit'

export type OffersState = Record<string, never>

const initialState: OffersState = {}

const section = createSlice({ name: 'offers', initialState, reducers: {} })

export const offersReducer: Reducer<OffersState> = section.reducer
