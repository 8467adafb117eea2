import type { Reducer } from '@reduxjs/toolkit'
import type { SpotlightFeature } from '../../api/records/spotlight'
import { createSection } from '../createSection'
import { keepIfEqual } from '../keepIfEqual'
import { fetchSpotlightFeatures } from './spotlightOperations'

export type SpotlightState = {
  features: SpotlightFeature[]
  /** How many lists have arrived. One that equals the last replaces nothing, but its cards count as shown again. */
  listsLoaded: number
  isFetchingSpotlightFeatures: boolean
}

const initialState: SpotlightState = { features: [], listsLoaded: 0, isFetchingSpotlightFeatures: false }

const section = createSection({
  name: 'spotlight',
  initialState,
  reducers: {},
  extraReducers(builder) {
    builder.addCase(fetchSpotlightFeatures.pending, (state) => ({ ...state, isFetchingSpotlightFeatures: true }))
    builder.addCase(fetchSpotlightFeatures.rejected, (state) => ({ ...state, isFetchingSpotlightFeatures: false }))
    builder.addCase(fetchSpotlightFeatures.fulfilled, (state, { payload }) => ({
      features: keepIfEqual(state.features, payload.spotlightFeatures),
      listsLoaded: state.listsLoaded + 1,
      isFetchingSpotlightFeatures: false,
    }))
  },
})

export const spotlightReducer: Reducer<SpotlightState> = section.reducer
