import type { Reducer } from '@reduxjs/toolkit'
import type { SavingsFeature } from '../../api/records/features'
import { createSection } from '../createSection'
import { fetchFeatures } from './featureOperations'

export type FeatureState = { features: SavingsFeature[]; hasPersonalizedItems: boolean; error: boolean }

const initialState: FeatureState = { features: [], hasPersonalizedItems: false, error: false }

const section = createSection({
  name: 'feature',
  initialState,
  reducers: {},
  extraReducers(builder) {
    builder.addCase(fetchFeatures.fulfilled, (state, { payload }) => ({ ...state, ...payload }))
    builder.addCase(fetchFeatures.rejected, (state) => ({ ...state, error: true }))
  },
})

export const featureReducer: Reducer<FeatureState> = section.reducer
