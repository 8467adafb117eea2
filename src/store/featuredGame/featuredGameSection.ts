import { createSlice, type Reducer } from '@reduxjs/toolkit'

export type FeaturedGameState = Record<string, never>

const initialState: FeaturedGameState = {}

const section = createSlice({ name: 'featuredGame', initialState, reducers: {} })

export const featuredGameReducer: Reducer<FeaturedGameState> = section.reducer
