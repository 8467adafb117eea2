import type { Reducer } from '@reduxjs/toolkit'
import { logout } from '../auth/authOperations'
import { createSection } from '../createSection'
import { storeAppUsageData } from './appUsageOperations'
import { calculateHoursSinceLastFetch } from './appUsageRules'

export type AppUsageState = {
  /** When the last upload ended. If every run updated it, frequent users would never upload. */
  lastFetchDate: string | null
  storeAppUsageRequestStatus: 'NOT_STARTED' | 'IN_PROGRESS' | 'SUCCESS' | 'ERROR'
}

const initialState: AppUsageState = { lastFetchDate: null, storeAppUsageRequestStatus: 'NOT_STARTED' }

const section = createSection({
  name: 'appUsage',
  initialState,
  reducers: {},
  extraReducers(builder) {
    builder.addCase(storeAppUsageData.pending, (state) => ({ ...state, storeAppUsageRequestStatus: 'IN_PROGRESS' }))
    builder.addCase(storeAppUsageData.rejected, (state) => ({ ...state, storeAppUsageRequestStatus: 'ERROR' }))
    builder.addCase(storeAppUsageData.fulfilled, (state, { payload: wasUploaded }) => {
      state.storeAppUsageRequestStatus = 'SUCCESS'
      const isMarkSound = calculateHoursSinceLastFetch(state.lastFetchDate) >= 0
      if (wasUploaded || !isMarkSound) state.lastFetchDate = new Date().toISOString()
    })
    builder.addCase(logout.fulfilled, () => initialState)
  },
})

export const appUsageReducer: Reducer<AppUsageState> = section.reducer
