import type { Reducer } from '@reduxjs/toolkit'
import { createSection } from '../createSection'
import { activateLocationRewards, hasEarnedActivationBonus } from './locationOperations'

export type LocationState = {
  /** True until the server says otherwise, so that nothing is suggested before the status is known. */
  hasEarnedActivationBonus: boolean
  /** Each time that location rewards were suggested after a claim. */
  lastTimeSuggested: string[]
}

const initialState: LocationState = { hasEarnedActivationBonus: true, lastTimeSuggested: [] }

const section = createSection({
  name: 'location',
  initialState,
  reducers: {
    suggestLocationRewards(state) {
      state.lastTimeSuggested.push(new Date().toISOString())
    },
  },
  extraReducers(builder) {
    builder.addCase(activateLocationRewards.fulfilled, (state) => {
      state.hasEarnedActivationBonus = true
    })
    builder.addCase(hasEarnedActivationBonus.fulfilled, (state, { payload }) => {
      state.hasEarnedActivationBonus = payload
    })
  },
})

export const { suggestLocationRewards } = section.actions

export const locationReducer: Reducer<LocationState> = section.reducer
