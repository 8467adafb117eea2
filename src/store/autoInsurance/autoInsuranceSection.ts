import { createSlice, type Reducer } from '@reduxjs/toolkit'

export type AutoInsuranceState = Record<string, never>

const initialState: AutoInsuranceState = {}

const section = createSlice({ name: 'autoInsurance', initialState, reducers: {} })

export const autoInsuranceReducer: Reducer<AutoInsuranceState> = section.reducer
