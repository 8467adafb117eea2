import { createSlice, type Reducer } from '@reduxjs/toolkit'

export type ZuviGameState = Record<string, never>

const initialState: ZuviGameState = {}

const section = createSlice({ name: 'game', initialState, reducers: {} })

export const zuviGameReducer: Reducer<ZuviGameState> = section.reducer
