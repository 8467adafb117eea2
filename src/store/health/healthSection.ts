import { isAnyOf, type Reducer } from '@reduxjs/toolkit'
import type { HealthSource } from '../../api/records/health'
import { upsert } from '../../utils/upsert'
import { logout } from '../auth/authOperations'
import { createSection } from '../createSection'
import { keepIfEqual } from '../keepIfEqual'
import {
  getIsAppleHealthLocallyLinked,
  getIsGoogleFitLocallyLinked,
  getRequiredPermissionsForGoogleFit,
  getRequiredPermissionsForHealthkit,
} from './healthAccessOperations'
import {
  disconnectAppleHealthKitConnection,
  disconnectGoogleFitConnection,
  getHealthSources,
  saveAppleHealthKitConnection,
  saveGoogleFitConnection,
} from './healthOperations'

export type HealthState = {
  healthKitPermissions: string[]
  googleFitPermissions: string[]
  /** As the server has them, the unlinked ones too. */
  sources: HealthSource[]
  /** "Locally linked": the app can still read the data on this phone, whatever the server's record says. */
  appleHealthkitLocallyLinked: boolean
  googleFitLocallyLinked: boolean
}

const initialState: HealthState = {
  healthKitPermissions: [],
  googleFitPermissions: [],
  sources: [],
  appleHealthkitLocallyLinked: false,
  googleFitLocallyLinked: false,
}

const isLinkChange = isAnyOf(
  saveAppleHealthKitConnection.fulfilled,
  saveGoogleFitConnection.fulfilled,
  disconnectAppleHealthKitConnection.fulfilled,
  disconnectGoogleFitConnection.fulfilled,
)

const section = createSection({
  name: 'health',
  initialState,
  reducers: {},
  extraReducers(builder) {
    builder.addCase(getHealthSources.fulfilled, (state, { payload }) => {
      state.sources = keepIfEqual(state.sources, payload)
    })

    builder.addCase(getIsAppleHealthLocallyLinked.fulfilled, (state, { payload }) => {
      state.appleHealthkitLocallyLinked = payload
    })
    builder.addCase(getRequiredPermissionsForHealthkit.fulfilled, (state, { payload }) => {
      state.healthKitPermissions = payload
      state.appleHealthkitLocallyLinked ||= payload.length > 0
    })
    builder.addCase(disconnectAppleHealthKitConnection.fulfilled, (state) => {
      state.healthKitPermissions = []
      state.appleHealthkitLocallyLinked = false
    })

    builder.addCase(getIsGoogleFitLocallyLinked.fulfilled, (state, { payload }) => {
      state.googleFitLocallyLinked = payload
    })
    builder.addCase(getRequiredPermissionsForGoogleFit.fulfilled, (state, { payload }) => {
      state.googleFitPermissions = payload
      state.googleFitLocallyLinked ||= payload.length > 0
    })
    builder.addCase(disconnectGoogleFitConnection.fulfilled, (state) => {
      state.googleFitPermissions = []
      state.googleFitLocallyLinked = false
    })

    builder.addMatcher(isLinkChange, (state, { payload }) => upsert(state.sources, payload))
    builder.addMatcher(logout.settled, () => initialState)
  },
})

export const healthReducer: Reducer<HealthState> = section.reducer
