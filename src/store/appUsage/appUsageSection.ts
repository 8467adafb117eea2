import { createSlice, type Reducer } from '@reduxjs/toolkit'
import { logout } from '../auth/authOperations'
import { storeAppUsageData } from './appUsageOperations'

export type AppUsageState = {
  /** When the last run ended, whether or not it uploaded anything. */
  lastFetchDate: string | null
  storeAppUsageRequestStatus: 'NOT_STARTED' | 'IN_PROGRESS' | 'SUCCESS' | 'ERROR'
}

const initialState: AppUsageState = { lastFetchDate: null, storeAppUsageRequestStatus: 'NOT_STARTED' }

const section = createSlice({
  name: 'appUsage',
  initialState,
  reducers: {},
  extraReducers(builder) {
    builder.addCase(storeAppUsageData.pending, (state) => ({ ...state, storeAppUsageRequestStatus: 'IN_PROGRESS' }))
    builder.addCase(storeAppUsageData.rejected, (state) => ({ ...state, storeAppUsageRequestStatus: 'ERROR' }))
    builder.addCase(storeAppUsageData.fulfilled, () => ({
      lastFetchDate: new Date().toISOString(),
      storeAppUsageRequestStatus: 'SUCCESS',
    }))
    builder.addCase(logout.fulfilled, () => initialState)
  },
})

export const appUsageReducer: Reducer<AppUsageState> = section.reducer
