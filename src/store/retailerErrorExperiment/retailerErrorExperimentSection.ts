import type { PayloadAction, Reducer } from '@reduxjs/toolkit'
import { localDay, thisMonday } from '../../utils/dates'
import { createSection } from '../createSection'
import { keepIfEqual } from '../keepIfEqual'
import { getIneligibleRetailers, markWeeklyErrorEarning, updateWeekStart } from './retailerErrorExperimentOperations'

/** Days are "YYYY-MM-DD" in the phone's calendar. */
export type WeeklyErrorEarning = { hasEarnedThisWeek: boolean; lastEarningDate: string; weekStartDate: string }

/** Repairing a broken retailer is rewarded once a week. */
export type RetailerErrorExperimentState = {
  weeklyErrorEarnings: Partial<Record<string, WeeklyErrorEarning>>
  ineligibleRetailers: string[]
  /** The Monday of the week that the records belong to. */
  currentWeekStart: string
}

const initialState = (): RetailerErrorExperimentState => ({
  weeklyErrorEarnings: {},
  ineligibleRetailers: [],
  currentWeekStart: thisMonday(),
})

const earningOf = (state: RetailerErrorExperimentState, retailer: string) =>
  (state.weeklyErrorEarnings[retailer] ??= {
    hasEarnedThisWeek: false,
    lastEarningDate: '',
    weekStartDate: state.currentWeekStart,
  })

const section = createSection({
  name: 'retailerErrorExperiment',
  initialState,
  reducers: {
    initializeRetailerWeeklyTracking(state, { payload }: PayloadAction<{ retailerId: string }>) {
      earningOf(state, payload.retailerId)
    },
  },
  extraReducers(builder) {
    builder.addCase(updateWeekStart, (state) => {
      const monday = thisMonday()
      if (monday === state.currentWeekStart) return
      state.currentWeekStart = monday
      state.ineligibleRetailers = []
      for (const retailer of Object.keys(state.weeklyErrorEarnings)) {
        Object.assign(earningOf(state, retailer), { hasEarnedThisWeek: false, weekStartDate: monday })
      }
    })
    builder.addCase(markWeeklyErrorEarning.fulfilled, (state, { payload }) => {
      const earning = state.weeklyErrorEarnings[payload.retailerId]
      if (earning) Object.assign(earning, { hasEarnedThisWeek: true, lastEarningDate: localDay() })
    })
    builder.addCase(getIneligibleRetailers.fulfilled, (state, { payload }) => {
      state.ineligibleRetailers = keepIfEqual(state.ineligibleRetailers, payload)
      for (const retailer of payload) earningOf(state, retailer).hasEarnedThisWeek = true
    })
  },
})

export const { initializeRetailerWeeklyTracking } = section.actions

export const retailerErrorExperimentReducer: Reducer<RetailerErrorExperimentState> = section.reducer
