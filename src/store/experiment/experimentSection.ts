import { createSlice, type Reducer } from '@reduxjs/toolkit'
import type { Assignment } from '../../api/records/experiments'

export type ExperimentState = {
  variants: Record<string, string>
  experimentsV2: Record<string, Assignment>
  locallyUpdated: boolean
}

const initialState: ExperimentState = { variants: {}, experimentsV2: {}, locallyUpdated: false }

const section = createSlice({ name: 'experiment', initialState, reducers: {} })

export const experimentReducer: Reducer<ExperimentState> = section.reducer
