import type { Reducer } from '@reduxjs/toolkit'
import { createSection } from '../createSection'
import { createPolicyAuth, getPolicyAuths, refused } from '../policyAuthorization/policyAuthorizationOperations'
import { activateLocationRewards, hasEarnedActivationBonus } from './locationOperations'

export type LocationState = {
  /** True until the server says otherwise, so that nothing is suggested before the status is known. */
  hasEarnedActivationBonus: boolean
  /** Each time that location rewards were suggested after a claim. */
  lastTimeSuggested: string[]
  /** The app itself has withdrawn the consent, because the phone no longer gave the location. */
  isConsentPaused: boolean
}

const initialState: LocationState = { hasEarnedActivationBonus: true, lastTimeSuggested: [], isConsentPaused: false }

const section = createSection({
  name: 'location',
  initialState,
  reducers: {
    suggestLocationRewards(state) {
      state.lastTimeSuggested.push(new Date().toISOString())
    },
    consentPaused(state) {
      state.isConsentPaused = true
    },
  },
  extraReducers(builder) {
    builder.addCase(activateLocationRewards.fulfilled, (state) => {
      state.hasEarnedActivationBonus = true
    })
    builder.addCase(hasEarnedActivationBonus.fulfilled, (state, { payload }) => {
      state.hasEarnedActivationBonus = payload
    })
    builder.addCase(refused, (state, { payload: { decision } }) => {
      if ('policyName' in decision && decision.policyName === 'precise_geo_data') state.isConsentPaused = false
    })
    builder.addCase(createPolicyAuth.fulfilled, (state, { payload }) => {
      if (payload?.policyName === 'precise_geo_data' && payload.authorized) state.isConsentPaused = false
    })
    builder.addCase(getPolicyAuths.fulfilled, (state, { payload }) => {
      if (payload?.precise_geo_data) state.isConsentPaused = false
    })
  },
})

export const { suggestLocationRewards, consentPaused } = section.actions

export const locationReducer: Reducer<LocationState> = section.reducer
