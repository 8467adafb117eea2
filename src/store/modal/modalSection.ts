import { createSlice, type Reducer } from '@reduxjs/toolkit'

export type ModalState = Record<string, never>

const initialState: ModalState = {}

const section = createSlice({ name: 'modal', initialState, reducers: {} })

export const modalReducer: Reducer<ModalState> = section.reducer
