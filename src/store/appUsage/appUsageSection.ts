import { isAnyOf, type Reducer } from '@reduxjs/toolkit'
import { logout } from '../auth/authOperations'
import { createSection } from '../createSection'
import { verifyAndLogin } from '../phoneVerification/phoneVerificationOperations'
import { anotherUserSignedIn } from '../userChange'
import { storeAppUsageData } from './appUsageOperations'
import { calculateHoursSinceLastFetch } from './appUsageRules'

export type AppUsageState = {
  /** When the last upload ended. If every run updated it, frequent users would never upload. */
  lastFetchDate: string | null
  storeAppUsageRequestStatus: 'NOT_STARTED' | 'IN_PROGRESS' | 'SUCCESS' | 'ERROR'
  /** The last sign-in, or the last "yes" to sharing if that was later. Usage from before that day stays on the phone. */
  sharedSince: string | null
}

const initialState: AppUsageState = {
  lastFetchDate: null,
  storeAppUsageRequestStatus: 'NOT_STARTED',
  sharedSince: null,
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
    builder.addCase(logout.fulfilled, () => initialState)
    builder.addMatcher(isAnyOf(verifyAndLogin.fulfilled, anotherUserSignedIn), (state) => ({
      ...state,
      sharedSince: new Date().toISOString(),
    }))
  },
})

export const appUsageReducer: Reducer<AppUsageState> = section.reducer
