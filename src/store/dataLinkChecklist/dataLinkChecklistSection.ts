import { createSlice, type Reducer } from '@reduxjs/toolkit'

export type DataLinkChecklistState = Record<string, never>

const initialState: DataLinkChecklistState = {}

const section = createSlice({ name: 'dataLinkChecklist', initialState, reducers: {} })

export const dataLinkChecklistReducer: Reducer<DataLinkChecklistState> = section.reducer
