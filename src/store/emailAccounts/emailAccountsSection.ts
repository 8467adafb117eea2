import { createSlice, type Reducer } from '@reduxjs/toolkit'

export type EmailAccountsState = Record<string, never>

const initialState: EmailAccountsState = {}

const section = createSlice({ name: 'emailAccounts', initialState, reducers: {} })

export const emailAccountsReducer: Reducer<EmailAccountsState> = section.reducer
