import { isAnyOf, type PayloadAction, type Reducer } from '@reduxjs/toolkit'
import type { Assignment, Experiments } from '../../api/records/experiments'
import { getCurrentUser, logout, updateUser } from '../auth/authOperations'
import { createSection } from '../createSection'
import { keepIfEqual } from '../keepIfEqual'
import { verifyAndLogin } from '../phoneVerification/phoneVerificationOperations'

export type ExperimentState = {
  /** The server's older map, which only analytics reads. */
  variants: Record<string, string>
  experimentsV2: Record<string, Assignment>
  /** A tester has chosen a cohort on this phone. Until that is reset, only a sign-in replaces the maps. */
  locallyUpdated: boolean
}

const initialState: ExperimentState = { variants: {}, experimentsV2: {}, locallyUpdated: false }

function takeFromServer(state: ExperimentState, { experiments, experimentsV2 }: Experiments) {
  state.variants = keepIfEqual(state.variants, experiments)
  state.experimentsV2 = keepIfEqual(state.experimentsV2, experimentsV2)
}

const section = createSection({
  name: 'experiment',
  initialState,
  reducers: {
    updateExperimentV2(state, { payload }: PayloadAction<{ experimentName: string } & Assignment>) {
      state.experimentsV2[payload.experimentName] = { name: payload.name, value: payload.value }
      state.locallyUpdated = true
    },
    resetLocallyUpdated(state) {
      state.locallyUpdated = false
    },
  },
  extraReducers(builder) {
    builder.addCase(verifyAndLogin.fulfilled, (state, { payload }) => takeFromServer(state, payload))
    builder.addCase(logout.fulfilled, () => initialState)
    builder.addMatcher(isAnyOf(getCurrentUser.fulfilled, updateUser.fulfilled), (state, { payload }) => {
      if (!state.locallyUpdated) takeFromServer(state, payload)
    })
  },
})

export const { updateExperimentV2, resetLocallyUpdated } = section.actions

export const experimentReducer: Reducer<ExperimentState> = section.reducer
