import { createSlice, type Reducer } from '@reduxjs/toolkit'

export type BundleFakeDoorState = Record<string, never>

const initialState: BundleFakeDoorState = {}

const section = createSlice({ name: 'bundleFakeDoor', initialState, reducers: {} })

export const bundleFakeDoorReducer: Reducer<BundleFakeDoorState> = section.reducer
