import { createSlice, type Reducer } from '@reduxjs/toolkit'

export type UserAttributesState = Record<string, never>

const initialState: UserAttributesState = {}

const section = createSlice({ name: 'userAttributeSlice', initialState, reducers: {} })

export const userAttributesReducer: Reducer<UserAttributesState> = section.reducer
