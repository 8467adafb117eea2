import type { Reducer } from '@reduxjs/toolkit'
import type { SpotlightFeature } from '../../api/records/spotlight'
import { createSection } from '../createSection'
import { keepIfEqual } from '../keepIfEqual'
import { fetchSpotlightFeatures } from './spotlightOperations'

export type SpotlightState = { features: SpotlightFeature[]; isFetchingSpotlightFeatures: boolean }

const initialState: SpotlightState = { features: [], isFetchingSpotlightFeatures: false }

const section = createSection({
  name: 'spotlight',
  initialState,
  reducers: {},
  extraReducers(builder) {
    builder.addCase(fetchSpotlightFeatures.pending, (state) => ({ ...state, isFetchingSpotlightFeatures: true }))
    builder.addCase(fetchSpotlightFeatures.rejected, (state) => ({ ...state, isFetchingSpotlightFeatures: false }))
    builder.addCase(fetchSpotlightFeatures.fulfilled, (state, { payload }) => ({
      features: keepIfEqual(state.features, payload.spotlightFeatures),
      isFetchingSpotlightFeatures: false,
    }))
  },
})

export const spotlightReducer: Reducer<SpotlightState> = section.reducer
