import type { Reducer } from '@reduxjs/toolkit'
import { logout } from '../auth/authOperations'
import { createSection } from '../createSection'
import { anotherUserSignedIn } from '../userChange'
import { storeAppUsageData } from './appUsageOperations'
import { calculateHoursSinceLastFetch } from './appUsageRules'

export type AppUsageState = {
  /** When the last upload ended. If every run updated it, frequent users would never upload. */
  lastFetchDate: string | null
  storeAppUsageRequestStatus: 'NOT_STARTED' | 'IN_PROGRESS' | 'SUCCESS' | 'ERROR'
  /** Usage from before that day stays on the phone: it is another person's, or from after a withdrawal. */
  sharedSince: string | null
  /** This person has said "no", and never "yes" before it: nothing was withdrawn. */
  hasOnlyDeclined: boolean
}

const initialState: AppUsageState = {
  lastFetchDate: null,
  storeAppUsageRequestStatus: 'NOT_STARTED',
  sharedSince: null,
  hasOnlyDeclined: false,
}

const section = createSection({
  name: 'appUsage',
  initialState,
  reducers: {},
  extraReducers(builder) {
    builder.addCase(storeAppUsageData.pending, (state) => ({ ...state, storeAppUsageRequestStatus: 'IN_PROGRESS' }))
    builder.addCase(storeAppUsageData.rejected, (state) => ({ ...state, storeAppUsageRequestStatus: 'ERROR' }))
    builder.addCase(storeAppUsageData.fulfilled, (state, { payload: wasUploaded }) => {
      state.storeAppUsageRequestStatus = 'SUCCESS'
      const now = new Date().toISOString()
      const isMarkSound = calculateHoursSinceLastFetch(state.lastFetchDate) >= 0
      if (wasUploaded || !isMarkSound) state.lastFetchDate = now
      // The clock was set back.
      if (state.sharedSince && state.sharedSince > now) state.sharedSince = now
    })
    builder.addCase(logout.fulfilled, ({ sharedSince, hasOnlyDeclined }) => ({
      ...initialState,
      sharedSince,
      hasOnlyDeclined,
    }))
    builder.addCase(anotherUserSignedIn, (state, { payload: lastUserId }) => {
      if (lastUserId !== null) state.sharedSince = new Date().toISOString()
    })
  },
})

export const appUsageReducer: Reducer<AppUsageState> = section.reducer
